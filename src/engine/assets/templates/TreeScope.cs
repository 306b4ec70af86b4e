using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>The objects of one template or scene file by name. An included template has a scope of its own.</summary>
internal sealed class TreeScope(ContentScope content, ContentPlace? include = null) : ContentScope
{
    private readonly Dictionary<string, SceneObject?> _objects = [];
    private readonly Dictionary<SceneObject, TreeScope> _includes = [];

    /// <summary>The include of the outermost file that brought these objects, null in that file itself.</summary>
    public ContentPlace? Include => include;

    /// <summary>A name given twice is nobody's.</summary>
    public void Add(string name, SceneObject target)
    {
        if (name != "" && !_objects.TryAdd(name, target))
            _objects[name] = null;
    }

    public void AddInclude(SceneObject root, TreeScope scope) => _includes[root] = scope;

    public override object Refer(ContentValue name, Type wanted)
    {
        if (!name.Text.StartsWith('#'))
            return content.Refer(name, wanted);
        var names = name.Text.Split('.', 2);
        var owner = FindObject(names[0], name.Place);
        var target = names.Length == 2 ? References.PartOf(owner, names[1], name.Place)
            : wanted.IsInstanceOfType(owner) ? owner
            : owner.Get(wanted);
        return wanted.IsInstanceOfType(target) ? target : throw new ContentError(name.Place, $"'{name.Text}' has no {ContentTypes.NameOf(wanted)}");
    }

    public override SceneObject FindObject(string path, ContentPlace place)
    {
        var names = path.TrimStart('#').Split('/', 2);
        if (!_objects.TryGetValue(names[0], out var found))
            throw new ContentError(place, $"there is no object '{names[0]}' in this file{Spelling.Hint(names[0], _objects.Keys)}");
        if (found == null)
            throw new ContentError(place, $"several objects of this file are called '{names[0]}'");
        return names.Length == 1 ? found
            : FindBelow(found, names[1]) ?? throw new ContentError(place, $"there is no '{names[1]}' below '{names[0]}'");
    }

    /// <summary>The child of that path, or any object of that name in the template that was included there.</summary>
    public SceneObject? FindBelow(SceneObject owner, string path)
    {
        if (owner.Transform.FindChild(path) is { } child)
            return child.SceneObject;
        if (!_includes.TryGetValue(owner, out var inner))
            return null;
        var names = path.Split('/', 2);
        var found = inner._objects.GetValueOrDefault(names[0]);
        return found != null && names.Length == 2 ? inner.FindBelow(found, names[1]) : found;
    }

    public override void Report(ContentProblem problem) => content.Report(problem);
    public override void CheckTerm(ContentValue term) => content.CheckTerm(term);
    public override void Note(object written, ContentPlace place, ContentPlace? _ = null) => content.Note(written, place, include);
}
