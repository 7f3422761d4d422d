import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, createEvent, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';

import { FetchedXmlHttpRequest } from '@/lib/api/browserParts.testing';

import { UploadDropzone, type UploadState } from './UploadDropzone';

afterEach(() => vi.unstubAllGlobals());

const file = new File(['%PDF-'], 'Gutachten.pdf', { type: 'application/pdf' });

function gate() {
  let open = () => {};
  const opened = new Promise<void>((resolve) => (open = resolve));
  return { open: () => open(), opened };
}

test('takes dropped files once it is ready, and one lot at a time', async () => {
  const [rules, stored] = [gate(), gate()];
  const send = vi.fn<typeof fetch>(async (address, { method } = {}) => {
    if (method === 'POST') return Response.json([{ key: '1', url: 'https://files.example/1' }]);
    await (method === 'PUT' ? stored : rules).opened;
    return Response.json(method === 'PUT' ? { key: '1', serverData: { result: 'success' } } : {});
  });
  vi.stubGlobal('fetch', send);
  vi.stubGlobal('XMLHttpRequest', FetchedXmlHttpRequest);

  const onClientUploadComplete = vi.fn<(results: unknown) => void>();
  const label = ({ files, isUploading, ready }: UploadState) =>
    isUploading ? `${files.length} Datei läuft` : ready ? 'Dateien hierher' : 'Bitte warten';
  render(
    <QueryClientProvider client={new QueryClient()}>
      <UploadDropzone
        endpoint="imageUploader"
        input={{ collectionId: 'ordner' }}
        content={{ label, allowedContent: 'PDFs', button: 'Auswählen' }}
        onClientUploadComplete={onClientUploadComplete}
      />
    </QueryClientProvider>,
  );
  const drop = () => fireEvent.drop(screen.getByRole('button'), { dataTransfer: { files: [file] } });
  const offeredEffect = () => {
    const dragOver = createEvent.dragOver(screen.getByRole('button'));
    const dataTransfer = { dropEffect: 'copy' };
    Object.defineProperty(dragOver, 'dataTransfer', { value: dataTransfer });
    fireEvent(screen.getByRole('button'), dragOver);
    return dataTransfer.dropEffect;
  };
  const announcements = () => send.mock.calls.filter(([, options]) => options?.method === 'POST');

  expect(offeredEffect()).toBe('none');
  drop();
  expect(screen.getByRole('button').textContent).toContain('Bitte warten');
  expect(announcements()).toEqual([]);

  rules.open();
  await screen.findByText('Dateien hierher');
  expect(offeredEffect()).toBe('copy');
  drop();
  await screen.findByText('1 Datei läuft');
  expect(offeredEffect()).toBe('none');
  drop();
  stored.open();
  await screen.findByText('Dateien hierher');

  expect(onClientUploadComplete).toHaveBeenCalledExactlyOnceWith(
    [{ file, key: '1', serverData: { result: 'success' } }],
    [],
  );
  expect(announcements()).toHaveLength(1);
  expect(JSON.parse(announcements()[0]?.[1]?.body as string)).toEqual({
    files: [{ name: 'Gutachten.pdf', size: 5, type: 'application/pdf' }],
    input: { collectionId: 'ordner' },
  });
});

test('takes a file that was being chosen while the page asked again for the rules it had lost', async () => {
  const send = vi.fn<typeof fetch>().mockResolvedValueOnce(new Response('', { status: 502 }));
  vi.stubGlobal('fetch', send);
  const queryClient = new QueryClient({ defaultOptions: { queries: { retry: false } } });
  const { container } = render(
    <QueryClientProvider client={queryClient}>
      <UploadDropzone
        endpoint="imageUploader"
        content={{ label: ({ ready }) => ready && 'Dateien hierher', allowedContent: '', button: '' }}
      />
    </QueryClientProvider>,
  );
  await screen.findByText('Dateien hierher');
  const chooser = container.querySelector('input')!;

  send.mockReturnValue(new Promise(() => {}));
  void queryClient.refetchQueries();
  await vi.waitFor(() => expect(send).toHaveBeenCalledTimes(2));
  await act(() => Promise.resolve());
  fireEvent.change(chooser, { target: { files: [file] } });
  await vi.waitFor(() =>
    expect(send).toHaveBeenLastCalledWith(expect.anything(), expect.objectContaining({ method: 'POST' })),
  );
});
