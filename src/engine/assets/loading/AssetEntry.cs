using System;

namespace Engine;

/// <summary>A data asset that the index knows: where it is written, and the shared object once something has asked for it.</summary>
internal sealed class AssetEntry(ContentLibrary library, string name, string typeName, ReadOnlyMemory<byte> json, ContentPlace place) : ContentItem(name)
{
    private DataAsset? _asset;
    private Type? _type;

    public ContentPlace Place => place;
    public override string Kind => $"a {typeName}";

    /// <summary>Fails when the file names no class, or one that is no data asset.</summary>
    private Type Type => _type ??= typeName == ""
        ? throw new ContentError(place, $"expected \"$type\" with the class of '{Name}'")
        : ContentTypes.Find(typeName, typeof(DataAsset), place);

    public override EngineObject? As(Type wanted)
    {
        if (!wanted.IsAssignableFrom(Type))
            return null;
        using var loading = InstanceIds.Loading();
        return _asset ??= DataAsset.New(Type, Name);
    }

    public override void End() => _asset!.End();

    protected override void Fill()
    {
        library.Note(_asset!, place);
        try
        {
            PlainObjects.Fill(_asset!, JsonContent.Parse(json.Span, place), library);
        }
        catch (ContentError error)
        {
            library.Report(error, Name);
        }
    }

    protected override void Tidy() => PlainObjects.WithCallback(_asset!);
    protected override void Start() => _asset!.Begin();
}
