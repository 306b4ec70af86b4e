using System.Collections.Generic;

namespace Engine;

/// <summary>An element of a template or scene file.</summary>
internal sealed class ContentElement(string name, ContentPlace place)
{
    private static readonly List<ContentElement> _none = [];

    private readonly ContentValue _attributes = new(place, ContentKind.Object);
    private List<ContentElement> _children = _none;
    private ContentValue? _value;

    public string Name => name;
    public ContentPlace Place => place;
    public ContentValue.Sequence Attributes => _attributes.Items;
    public IReadOnlyList<ContentElement> Children => _children;
    public string Text { get; set; } = "";

    /// <summary>Elements that begin with a capital are components, or members inside of one.</summary>
    public bool IsUpper => char.IsUpper(name[0]) || name[0] == '_';

    public ContentValue? Find(string attribute) => _attributes.Find(attribute);

    public void Add(string attribute, ContentPlace at, string value) =>
        _attributes.Add(new ContentValue(at, ContentKind.Text, value) { IsLoose = true }, attribute);

    public void Add(ContentElement child)
    {
        if (ReferenceEquals(_children, _none))
            _children = [];
        _children.Add(child);
    }

    /// <summary>A member written as an element: its text, or an object of its attributes and children.</summary>
    public ContentValue ToValue() => _value ??= MakeValue();

    private ContentValue MakeValue()
    {
        if (_attributes.Count == 0 && _children.Count == 0)
            return new ContentValue(place, ContentKind.Text, Text) { IsLoose = true };
        foreach (var child in _children)
            _attributes.Add(child.ToValue(), child.Name);
        return _attributes;
    }
}
