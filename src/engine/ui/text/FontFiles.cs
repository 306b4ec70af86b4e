/*
 * Unpacks a font through three layers: the engine assembly embeds a library, the library embeds a
 * container, and the container's index tells where each file lies. Read goes through them in that
 * order and returns a copy of the file's bytes. Nothing is kept between calls, so each one parses
 * everything again, and a missing layer or file throws.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;

namespace Engine.Ui;

/// <summary>Reads the font files out of the embedded library, which is never run as code.</summary>
internal static class FontFiles
{
    private const string Library = "Fonts.dll";
    private const string Container = "!AvaloniaResources";

    public static byte[] Read(string name)
    {
        using var stream = typeof(FontFiles).Assembly.GetManifestResourceStream(Library)
            ?? throw new InvalidOperationException($"The engine was built without {Library}.");
        using var library = new PEReader(stream);
        var container = ReadContainer(library);
        // Only the end of the stored name is compared, so it may carry a folder in front; the
        // first match wins.
        foreach (var (file, offset, size) in ReadIndex(container))
            if (file.EndsWith(name, StringComparison.Ordinal))
                return container[offset..(offset + size)];
        throw new FileNotFoundException($"{Library} holds no font file {name}.");
    }

    private static byte[] ReadContainer(PEReader library)
    {
        var metadata = library.GetMetadataReader();
        var start = library.PEHeaders.CorHeader!.ResourcesDirectory.RelativeVirtualAddress;
        foreach (var handle in metadata.ManifestResources)
        {
            var resource = metadata.GetManifestResource(handle);
            if (!metadata.StringComparer.Equals(resource.Name, Container))
                continue;
            // Resource offsets count from the start of the resources directory, and each resource
            // begins with its length in four bytes.
            var data = library.GetSectionData(start).GetReader();
            data.Offset = (int)resource.Offset;
            return data.ReadBytes(data.ReadInt32());
        }
        throw new InvalidDataException($"{Library} holds no {Container}.");
    }

    /// <summary>Length of the index, version and count; per file its name, offset behind the index, and size.</summary>
    private static List<(string Name, int Offset, int Size)> ReadIndex(byte[] container)
    {
        using var reader = new BinaryReader(new MemoryStream(container));
        // The stored length leaves out its own four bytes. With an index of 100 bytes the files
        // start at 104, and a file at offset 50 lies at 154.
        var files = reader.ReadInt32() + sizeof(int);
        var version = reader.ReadInt32();
        if (version > 2)
            throw new InvalidDataException($"The index of {Library} has the unknown version {version}.");
        var index = new List<(string, int, int)>();
        // The reads run from left to right and must keep the stored order: name, offset, size.
        for (var count = reader.ReadInt32(); count > 0; count--)
            index.Add((reader.ReadString(), files + reader.ReadInt32(), reader.ReadInt32()));
        return index;
    }
}
