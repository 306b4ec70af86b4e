using System;
using System.Collections.Generic;

namespace Engine;

internal enum ContentKind { Null, Text, Number, Bool, List, Object }

/// <summary>A value as it stands in a content file, before it is known what it is for.</summary>
internal sealed class ContentValue(ContentPlace place, ContentKind kind, string text = "")
{
    private static readonly char[] _blanks = [' ', '\t', '\n', '\r'];
    private static readonly List<ContentValue> _noItems = [];
    private static readonly List<string> _noNames = [];

    public ContentPlace Place => place;
    public ContentKind Kind => kind;

    /// <summary>Texts, numbers and yes or no as they are written.</summary>
    public string Text => text;

    /// <summary>From an attribute, where all is written as text: it may be a number, several values or JSON.</summary>
    public bool IsLoose { get; init; }

    /// <summary>The values of a list or object.</summary>
    public List<ContentValue> Items { get; } = kind is ContentKind.List or ContentKind.Object ? [] : _noItems;

    /// <summary>The names of an object's values.</summary>
    public List<string> Names { get; } = kind == ContentKind.Object ? [] : _noNames;

    public void Add(string name, ContentValue value)
    {
        Names.Add(name);
        Items.Add(value);
    }

    public ContentValue? Find(string name) => Names.IndexOf(name) is >= 0 and var i ? Items[i] : null;

    /// <summary>An attribute that begins like a list or object is one, written as JSON.</summary>
    public ContentValue Opened() =>
        IsLoose && text.AsSpan().TrimStart() is ['[' or '{', ..] ? JsonContent.Parse(text, place) : this;

    /// <summary>Several values in an attribute are separated by blanks: "1 0.5 2".</summary>
    public List<ContentValue> Parts()
    {
        if (!IsLoose)
            return Items;
        var parts = new List<ContentValue>();
        foreach (var part in text.Split(_blanks, StringSplitOptions.RemoveEmptyEntries))
            parts.Add(new ContentValue(place, ContentKind.Text, part) { IsLoose = true });
        return parts;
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
}
