using System;
using System.Collections.Generic;
using System.IO;

namespace Engine;

/// <summary>
/// All authored content by kind and name. Names are indexed at the first question; an object is loaded with all it
/// refers to when something first asks for it.
/// </summary>
internal sealed class ContentLibrary(IReadOnlyList<string> folders, IReadOnlyList<IAssetSource> sources, Action<ContentProblem> report) : ContentScope
{
    private readonly Queue<ContentItem> _toFill = new();
    private readonly Queue<ContentItem> _toTidy = new();
    private readonly Queue<ContentItem> _toStart = new();
    private readonly List<AssetEntry> _started = [];
    private Dictionary<string, AssetEntry>? _assets;

    public IReadOnlyCollection<AssetEntry> DataAssets => (_assets ??= IndexAssets()).Values;

    /// <summary>Null when there is none of that name which can stand for the type. It is ready to use.</summary>
    public EngineObject? Load(string name, Type type)
    {
        var found = Find(name, type, out var item);
        FillAll();
        item?.StartOnce();
        StartAll();
        return found;
    }

    /// <summary>All of a kind in the order of their files, ready to use.</summary>
    public List<EngineObject> LoadAll(Type type)
    {
        var all = new List<EngineObject>();
        foreach (var asset in DataAssets)
            if (Find(asset.Name, type, out _) is { } found)
                all.Add(found);
        foreach (var source in sources)
            if (type.IsAssignableFrom(source.Kind))
                foreach (var name in source.Names)
                    if (source.Load(name) is { } found)
                        all.Add(found);
        FillAll();
        StartAll();
        return all;
    }

    public override object Refer(ContentValue name, Type wanted) =>
        Find(name.Text, wanted, out _) ?? throw new ContentError(name.Place, WhyMissing(name.Text, wanted));

    public override void Report(ContentProblem problem) => report(problem);

    /// <summary>Fills what was asked for, and what that asks for in turn.</summary>
    public void FillAll()
    {
        while (_toFill.TryDequeue(out var item))
        {
            item.FillOnce();
            _toTidy.Enqueue(item);
        }
        while (_toTidy.TryDequeue(out var item))
        {
            item.TidyOnce();
            _toStart.Enqueue(item);
        }
    }

    /// <summary>Runs the hooks of all that was loaded, last loaded first.</summary>
    public void EndAll()
    {
        for (var i = _started.Count - 1; i >= 0; i--)
            _started[i].Asset.End();
        _started.Clear();
    }

    private void StartAll()
    {
        while (_toStart.TryDequeue(out var item))
        {
            item.StartOnce();
            if (item is AssetEntry asset)
                _started.Add(asset);
        }
    }

    private EngineObject? Find(string name, Type wanted, out ContentItem? item)
    {
        item = null;
        if (FindAsset(name, wanted) is { } entry)
        {
            item = entry;
            if (entry.BeginLoading())
                _toFill.Enqueue(entry);
            return entry.Asset;
        }
        foreach (var source in sources)
            if (wanted.IsAssignableFrom(source.Kind) && source.Load(name) is { } found)
                return found;
        return null;
    }

    private AssetEntry? FindAsset(string name, Type wanted)
    {
        _assets ??= IndexAssets();
        if (!_assets.TryGetValue(name, out var entry))
            return null;
        try
        {
            return wanted.IsAssignableFrom(entry.Type) ? entry : null;
        }
        catch (ContentError error)
        {
            Report(error);
            return null;
        }
    }

    private string WhyMissing(string name, Type wanted)
    {
        var kind = ContentTypes.NameOf(wanted);
        if (_assets!.TryGetValue(name, out var other))
            return $"expected the name of {ContentTypes.OneOf(wanted)}, but '{name}' is {ContentTypes.OneOf(other.Type)}";
        var names = new List<string>(_assets.Keys);
        foreach (var source in sources)
            if (wanted.IsAssignableFrom(source.Kind))
                names.AddRange(source.Names);
        return $"there is no {kind} '{name}'{Spelling.Hint(name, names)}";
    }

    private Dictionary<string, AssetEntry> IndexAssets()
    {
        var assets = new Dictionary<string, AssetEntry>();
        foreach (var (file, shown) in ContentFiles.In(folders, "assets", ".json"))
        {
            try
            {
                AssetEntry.Index(this, shown, File.ReadAllBytes(file), entry =>
                {
                    if (!assets.TryAdd(entry.Name, entry))
                        Report(new ContentProblem(entry.Place, $"the name '{entry.Name}' is taken by {assets[entry.Name].Place}"));
                });
            }
            catch (ContentError error)
            {
                Report(error);
            }
        }
        return assets;
    }
}
