using System;

namespace Engine;

/// <summary>A template that the index knows. Its tree stands outside every scene, and no hooks run in it.</summary>
internal sealed class TemplateEntry(ContentLibrary library, string name, string file, string shown) : ContentItem(name)
{
    private readonly TreeBuilder _builder = new(library, library.TemplateScene);
    private ContentElement? _element;
    private ContentError? _mistake;
    private SceneObject? _root;

    /// <summary>Whether other files include it, and may fill what it leaves open.</summary>
    public bool IsIncluded { get; set; }

    /// <summary>Whether content names it to have copies made of it, which nobody fills.</summary>
    public bool IsCopied { get; set; }

    /// <summary>Null until something asked for it.</summary>
    public SceneObject? Root => _root;

    public override string Kind => _mistake == null ? "a template without one" : "a template that cannot be read";

    /// <summary>What its file says, kept for other templates that include it; fails each time when that cannot be read.</summary>
    public ContentElement Element => _element ??= Read();

    public override EngineObject? As(Type wanted)
    {
        _root ??= Build();
        return wanted.IsInstanceOfType(_root) ? _root : (EngineObject?)_root.Get(wanted);
    }

    protected override void Fill() => _builder.Fill();
    protected override void Tidy() => _builder.Tidy();

    private SceneObject Build()
    {
        using var loading = InstanceIds.Loading();
        var root = _builder.Build(_element ?? Read(), null, new TreeScope(library));
        if (root.Name == "")
            root.Name = Name[(Name.LastIndexOf('/') + 1)..];
        return root;
    }

    private ContentElement Read()
    {
        if (_mistake != null)
            throw _mistake;
        try
        {
            return XmlContent.Load(file, shown);
        }
        catch (ContentError error)
        {
            _mistake = error;
            throw;
        }
    }
}
