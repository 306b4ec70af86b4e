using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>
/// All authored content by kind and name. Names are indexed at the first question; an object is loaded with all it
/// refers to when something first asks for it.
/// </summary>
internal sealed class ContentLibrary(IReadOnlyList<string> folders, IReadOnlyList<IAssetSource> sources, Action<ContentProblem> report,
    Func<string, bool>? isTerm = null) : ContentScope
{
    private readonly Queue<ContentItem> _toFill = new();
    private readonly Queue<ContentItem> _toTidy = new();
    private readonly Queue<ContentItem> _toStart = new();
    private readonly List<ContentItem> _started = [];
    private Dictionary<string, ContentItem>? _assets, _templates;

    public Dictionary<string, ContentItem> DataAssets => _assets ??= ContentIndex.DataAssets(this, folders);
    public Dictionary<string, ContentItem> Templates => _templates ??= ContentIndex.Templates(this, folders);

    /// <summary>Where its templates stand, outside every scene of the game.</summary>
    public Scene TemplateScene { get; } = new("") { IsForTemplates = true };

    /// <summary>Whether all of it is read to find mistakes, rather than to be played.</summary>
    public bool IsCheck => isTerm != null;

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
        foreach (var shelf in ShelvesFor(type))
            foreach (var item in shelf.Values)
                if (Take(item, type) is { } found)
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

    /// <summary>Fills objects that stand in a scene, with all they refer to. Their own hooks are still to run.</summary>
    public void Load(TreeBuilder tree)
    {
        tree.Fill();
        FillAll();
        tree.Tidy();
        StartAll();
    }

    /// <summary>What the file of a template says.</summary>
    public ContentElement ReadTemplate(ContentValue name)
    {
        if (!Templates.TryGetValue(name.Text, out var item))
            throw new ContentError(name.Place, $"there is no template '{name.Text}'{Spelling.Hint(name.Text, Templates.Keys)}");
        var template = (TemplateEntry)item;
        template.IsIncluded = true;
        return template.Element;
    }

    public override object Refer(ContentValue name, Type wanted)
    {
        var found = Find(name.Text, wanted, out var item) ?? throw new ContentError(name.Place, WhyMissing(name.Text, wanted));
        if (item is TemplateEntry template)
            template.IsCopied = true;
        return found;
    }

    public override void Report(ContentProblem problem) => report(problem);

    /// <summary>Only a check knows the terms: the game shows a missing text as an empty one.</summary>
    public override void CheckTerm(ContentValue term)
    {
        if (isTerm != null && term.Text != "" && !isTerm(term.Text))
            Report(new ContentProblem(term.Place, $"the term '{term.Text}' has no English text"));
    }

    /// <summary>All that was made out of files; only a check remembers it.</summary>
    public List<WrittenObject> Written { get; } = [];

    public override void Note(object written, ContentPlace place, ContentPlace? include = null)
    {
        if (IsCheck)
            Written.Add(new WrittenObject(written, place, include));
    }

    /// <summary>Fills everything, but starts nothing.</summary>
    public void ReadAll()
    {
        foreach (var asset in DataAssets.Values)
            Take(asset, typeof(DataAsset));
        foreach (var template in Templates.Values)
            Take(template, typeof(SceneObject));
        FillAll();
    }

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

    /// <summary>Runs the last hooks of all that was loaded, last loaded first.</summary>
    public void EndAll()
    {
        for (var i = _started.Count - 1; i >= 0; i--)
            _started[i].End();
        _started.Clear();
    }

    private void StartAll()
    {
        while (_toStart.TryDequeue(out var item))
        {
            item.StartOnce();
            _started.Add(item);
        }
    }

    private EngineObject? Find(string name, Type wanted, out ContentItem? item)
    {
        EngineObject? found;
        if (MayBeAsset(wanted) && DataAssets.TryGetValue(name, out item) && (found = Take(item, wanted)) != null)
            return found;
        if (MayBeTemplate(wanted) && Templates.TryGetValue(name, out item) && (found = Take(item, wanted)) != null)
            return found;
        item = null;
        foreach (var source in sources)
            if (wanted.IsAssignableFrom(source.Kind) && (found = source.Load(name)) != null)
                return found;
        return null;
    }

    private EngineObject? Take(ContentItem item, Type wanted)
    {
        try
        {
            var found = item.As(wanted);
            if (found != null && item.BeginLoading())
                _toFill.Enqueue(item);
            return found;
        }
        catch (ContentError error)
        {
            Report(error);
            return null;
        }
    }

    private IEnumerable<Dictionary<string, ContentItem>> ShelvesFor(Type type)
    {
        if (MayBeAsset(type))
            yield return DataAssets;
        if (MayBeTemplate(type))
            yield return Templates;
    }

    /// <summary>An interface may be met by an asset or by a component of a template.</summary>
    private static bool MayBeAsset(Type type) =>
        type.IsAssignableTo(typeof(DataAsset)) || type.IsInterface || type.IsAssignableFrom(typeof(DataAsset));

    private static bool MayBeTemplate(Type type) =>
        type == typeof(SceneObject) || type.IsAssignableTo(typeof(Component)) || type.IsInterface || type.IsAssignableFrom(typeof(Component));

    private string WhyMissing(string name, Type wanted)
    {
        var names = new List<string>();
        foreach (var shelf in ShelvesFor(wanted))
        {
            if (shelf.TryGetValue(name, out var other))
                return $"expected the name of {ContentTypes.OneOf(wanted)}, but '{name}' is {other.Kind}";
            names.AddRange(shelf.Keys);
        }
        foreach (var source in sources)
            if (wanted.IsAssignableFrom(source.Kind))
                names.AddRange(source.Names);
        return $"there is no {ContentTypes.NameOf(wanted)} '{name}'{Spelling.Hint(name, names)}";
    }
}
