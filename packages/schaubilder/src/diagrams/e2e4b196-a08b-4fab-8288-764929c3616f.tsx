import { Schaubild, SchaubildBand, SchaubildSchema, SchaubildStep } from '../schaubild';

export const designWidth = 616;

export default function SchemaOfActionForAdministrativeAct() {
  return (
    <Schaubild title="Wie lautet das grundlegende Prüfungsschema der Verpflichtungsklage?">
      <div className="flex flex-col gap-3">
        <SchaubildBand tone="apricot" intensity="light" className="text-schaubild-foreground">
          Zulässigkeit
        </SchaubildBand>
        <SchaubildSchema tone="apricot">
          <SchaubildStep
            marker="I"
            label={<>Eröffnung des Verwaltungsrechtswegs, §&nbsp;40&nbsp;I&nbsp;1&nbsp;VwGO</>}
          />
          <SchaubildStep
            marker="II"
            label={
              <>
                Statthafte Klageart{' '}
                <em>(Verpflichtungsklage, §&nbsp;42&nbsp;I&nbsp;Alt.&nbsp;2&nbsp;VwGO)</em>
              </>
            }
          />
          <SchaubildStep
            marker="III"
            label={
              <>
                Besondere Voraussetzungen <em>(der Verpflichtungsklage)</em>
              </>
            }
          >
            <SchaubildStep
              level={2}
              marker="1"
              weight="bold"
              label={<>Klagebefugnis, §&nbsp;42&nbsp;II&nbsp;VwGO</>}
            />
            <SchaubildStep
              level={2}
              marker="2"
              weight="bold"
              label={<>Vorverfahren, soweit erforderlich, §§&nbsp;68&nbsp;ff.&nbsp;VwGO</>}
            />
            <SchaubildStep
              level={2}
              marker="3"
              weight="bold"
              label={<>Klagefrist, §&nbsp;74&nbsp;II&nbsp;VwGO</>}
            />
            <SchaubildStep
              level={2}
              marker="4"
              weight="bold"
              label={<>Richtiger Klagegegner, §&nbsp;78&nbsp;VwGO</>}
            />
          </SchaubildStep>
          <SchaubildStep marker="IV" label="Allgemeine Voraussetzungen">
            <SchaubildStep
              level={2}
              marker="1"
              weight="bold"
              label={<>Beteiligten- und Prozessfähigkeit, §§&nbsp;61,&nbsp;62&nbsp;VwGO</>}
            />
            <SchaubildStep
              level={2}
              marker="2"
              weight="bold"
              label={<>Zuständigkeit des Gerichts, §§&nbsp;45,&nbsp;52&nbsp;VwGO</>}
            />
            <SchaubildStep level={2} marker="3" weight="bold" label="Allgemeines Rechtsschutzbedürfnis" />
          </SchaubildStep>
        </SchaubildSchema>
      </div>
      <div className="flex flex-col gap-3">
        <SchaubildBand tone="slate" intensity="medium">
          Begründetheit <em>(§&nbsp;113&nbsp;V&nbsp;VwGO)</em>
        </SchaubildBand>
        <SchaubildSchema tone="slate">
          <SchaubildStep marker="I" intensity="medium" label="Anspruchsgrundlage" />
          <SchaubildStep
            marker="II"
            intensity="medium"
            label={
              <>
                <em>Formelle</em> Anspruchsvoraussetzungen
              </>
            }
          />
          <SchaubildStep
            marker="III"
            intensity="medium"
            label={
              <>
                <em>Materielle</em> Anspruchsvoraussetzungen
              </>
            }
          />
          <SchaubildStep
            marker="IV"
            intensity="medium"
            label="Rechtsfolge: gebundene Entscheidung oder Ermessen"
          />
        </SchaubildSchema>
      </div>
    </Schaubild>
  );
}
