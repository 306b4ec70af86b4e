using System;
using System.Collections.Generic;
using System.Xml;

namespace Engine;

/// <summary>An element of a template or scene file.</summary>
internal sealed class ContentElement(string name, ContentPlace place)
{
    private static readonly XmlReaderSettings _settings = new() { IgnoreComments = true, IgnoreWhitespace = true, DtdProcessing = DtdProcessing.Prohibit };

    public string Name => name;
    public ContentPlace Place => place;
    public List<(string Name, ContentValue Value)> Attributes { get; } = [];
    public List<ContentElement> Children { get; } = [];
    public string Text { get; private set; } = "";

    /// <summary>Elements that begin with a capital are components, or members inside of one.</summary>
    public bool IsUpper => char.IsUpper(name[0]) || name[0] == '_';

    public ContentValue? Find(string attribute)
    {
        foreach (var (written, value) in Attributes)
            if (written == attribute)
                return value;
        return null;
    }

    /// <summary>A member written as an element: its text, or an object of its attributes and children.</summary>
    public ContentValue ToValue()
    {
        if (Attributes.Count == 0 && Children.Count == 0)
            return new ContentValue(place, ContentKind.Text, Text) { IsLoose = true };
        var value = new ContentValue(place, ContentKind.Object);
        foreach (var (member, written) in Attributes)
            value.Add(member == "type" ? "$type" : member, written);
        foreach (var child in Children)
            value.Add(child.Name, child.ToValue());
        return value;
    }

    public static ContentElement Load(string file, string shown)
    {
        using var reader = XmlReader.Create(file, _settings);
        try
        {
            reader.MoveToContent();
            return Read(reader, shown);
        }
        catch (XmlException error)
        {
            var detail = error.Message.IndexOf(" Line ", StringComparison.Ordinal);
            throw new ContentError(new ContentPlace(shown, error.LineNumber), detail < 0 ? error.Message : error.Message[..detail]);
        }
    }

    private static ContentElement Read(XmlReader reader, string file)
    {
        var lines = (IXmlLineInfo)reader;
        var element = new ContentElement(reader.Name, new ContentPlace(file, lines.LineNumber));
        var isEmpty = reader.IsEmptyElement;
        while (reader.MoveToNextAttribute())
            element.Attributes.Add((reader.Name, new ContentValue(new ContentPlace(file, lines.LineNumber), ContentKind.Text, reader.Value) { IsLoose = true }));
        while (!isEmpty && reader.Read() && reader.NodeType != XmlNodeType.EndElement)
        {
            if (reader.NodeType == XmlNodeType.Element)
                element.Children.Add(Read(reader, file));
            else
                element.Text += reader.Value;
        }
        return element;
    }
}
