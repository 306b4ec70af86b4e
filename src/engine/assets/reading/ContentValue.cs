using System;

namespace Engine;

internal enum ContentKind { Null, Text, Number, Bool, List, Object }

/// <summary>A value as it stands in a content file, before it is known what it is for.</summary>
internal sealed class ContentValue(ContentPlace place, ContentKind kind, string text = "")
{
    private ContentValue? _first, _last, _next;

    public ContentPlace Place => place;
    public ContentKind Kind => kind;

    /// <summary>Texts, numbers and yes or no as they are written.</summary>
    public string Text => text;

    /// <summary>From an attribute, where all is written as text: it may be a number, several values or JSON.</summary>
    public bool IsLoose { get; init; }

    /// <summary>What the object around it calls it.</summary>
    public string Name { get; private set; } = "";

    /// <summary>The values of a list or object.</summary>
    public Sequence Items => new(_first);
    public int Count { get; private set; }

    public bool IsList => kind == ContentKind.List || IsLoose;

    public void Add(ContentValue item, string name = "")
    {
        item.Name = name;
        if (_last == null)
            _first = item;
        else
            _last._next = item;
        _last = item;
        Count++;
    }

    public ContentValue? Find(string name)
    {
        foreach (var item in Items)
            if (item.Name == name)
                return item;
        return null;
    }

    public Sequence ItemsOf(string name) => Find(name)?.Items ?? default;

    /// <summary>An attribute that begins like a list or object is one, written as JSON.</summary>
    public ContentValue Opened() =>
        IsLoose && text.AsSpan().TrimStart() is ['[' or '{', ..] ? JsonContent.Parse(text, place) : this;

    /// <summary>Several values in an attribute are separated by blanks: "1 0.5 2".</summary>
    public ContentValue Split()
    {
        if (!IsLoose)
            return this;
        var list = new ContentValue(place, ContentKind.List);
        foreach (var part in text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
            list.Add(new ContentValue(place, ContentKind.Text, part) { IsLoose = true });
        return list;
    }

    public ContentError Expected(string what) => new(place, $"expected {what}, found {Describe()}");

    private string Describe() => kind switch
    {
        ContentKind.Null => "nothing",
        ContentKind.List => "a list",
        ContentKind.Object => "an object",
        ContentKind.Text => $"\"{text}\"",
        _ => text,
    };

    public struct Sequence(ContentValue? first)
    {
        private ContentValue? _next = first;

        public ContentValue Current { get; private set; } = null!;
        public readonly Sequence GetEnumerator() => this;

        public bool MoveNext()
        {
            if (_next == null)
                return false;
            Current = _next;
            _next = Current._next;
            return true;
        }
    }
}
