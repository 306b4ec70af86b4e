/*
 * Keeps a shader's name together with values and keywords, and derives from them the shader info
 * and the switch array. Values land in one ValueSet under numbers from NameId.Of; the overloads
 * that take a string look up the number and pass it on. Setting the shader drops both derived
 * results, a change of the material's own keywords drops the switches alone, and the next reader
 * builds them again. Global keywords are noticed by comparing version numbers. AfterLoad passes
 * the authored collections through the same setters.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine.Rendering;

/// <summary>A shader with its values. Changes show without marking.</summary>
public sealed class Material : DataAsset, IAuthoredCallbacks
{
    internal static readonly int TextureName = NameId.Of("_MainTex");
    private static readonly int ColorName = NameId.Of("_Color");

    /// <summary>
    /// Change these through SetKeyword once the material is in use, since that also drops the
    /// switches made from them.
    /// </summary>
    private readonly HashSet<string> _keywords = [];
    private string _shader = "Lit";
    private ShaderInfo? _info;
    /// <summary>
    /// Null means that the switches must be filled before the next read.
    /// </summary>
    private int[]? _switches;
    /// <summary>
    /// The GlobalKeywords.Version that the switches were last filled with.
    /// </summary>
    private int _globalKeywords;

    public Material() { }
    public Material(string shader) => Shader = shader;
    /// <summary>
    /// The copy gets a SortId of its own and finds its info and switches itself on first use.
    /// </summary>
    public Material(Material original)
    {
        Name = original.Name;
        Shader = original.Shader;
        Values.CopyFrom(original.Values);
        _keywords.UnionWith(original._keywords);
    }

    public string Name { get => AssetName; set => AssetName = value; }

    /// <summary>A name of <see cref="ShaderTable"/>.</summary>
    [Authored]
    public string Shader
    {
        get => _shader;
        // The name is not checked here; an unknown one shows when Info is first read.
        set
        {
            _shader = value;
            _info = null;
            _switches = null;
        }
    }

    /// <summary>
    /// Getters do not look into these collections, but into Values, which AfterLoad fills from
    /// them.
    /// </summary>
    [Authored] private Dictionary<string, Color> Colors { get; set; } = [];
    [Authored] private Dictionary<string, float> Floats { get; set; } = [];
    [Authored] private Dictionary<string, Vector4> Vectors { get; set; } = [];
    [Authored] private Dictionary<string, Texture> Textures { get; set; } = [];
    [Authored] private List<string> Keywords { get; set; } = [];

    public int PassCount => Info.PassCount;
    public Color Color { get => GetColor(ColorName); set => SetColor(ColorName, value); }
    public Texture? MainTexture { get => GetTexture(TextureName); set => SetTexture(TextureName, value); }

    internal ValueSet Values { get; } = new();
    internal int SortId { get; } = SortIds.Next();
    /// <summary>
    /// The replacement for an unknown shader is kept too, so the error is written once for each
    /// time Shader is set, not at every read.
    /// </summary>
    internal ShaderInfo Info => _info ??= FindShader();

    /// <summary>Every material has a colour and a main texture; the rest it has once it was set.</summary>
    public bool Has(int name) => name == ColorName || name == TextureName || Values.TryGet(name, out _) || Values.TryGetTexture(name, out _);
    public bool Has(string name) => Has(NameId.Of(name));
    /// <summary>
    /// The cast cuts towards zero: a stored 2.9 reads as 2.
    /// </summary>
    public int GetInt(int name) => (int)Get(name).X;
    public int GetInt(string name) => GetInt(NameId.Of(name));
    public void SetInt(int name, int value) => SetFloat(name, value);
    public void SetInt(string name, int value) => SetInt(NameId.Of(name), value);
    public float GetFloat(int name) => Get(name).X;
    public float GetFloat(string name) => GetFloat(NameId.Of(name));
    /// <summary>
    /// A number takes the x of a whole vector. Floats, colours and vectors of one name therefore
    /// share one entry, and the last one set replaces the others: after SetFloat with 3, GetVector
    /// gives (3, 0, 0, 0).
    /// </summary>
    public void SetFloat(int name, float value) => Values.Set(name, new Vector4(value, 0, 0, 0));
    public void SetFloat(string name, float value) => SetFloat(NameId.Of(name), value);
    public Color GetColor(int name) => Get(name).ToColor();
    public Color GetColor(string name) => GetColor(NameId.Of(name));
    public void SetColor(int name, Color value) => Values.Set(name, value.ToVector());
    public void SetColor(string name, Color value) => SetColor(NameId.Of(name), value);
    public Vector4 GetVector(int name) => Get(name);
    public Vector4 GetVector(string name) => GetVector(NameId.Of(name));
    public void SetVector(int name, Vector4 value) => Values.Set(name, value);
    public void SetVector(string name, Vector4 value) => SetVector(NameId.Of(name), value);
    public Texture? GetTexture(int name) => Values.TryGetTexture(name, out var value) ? value : null;
    public Texture? GetTexture(string name) => GetTexture(NameId.Of(name));
    public void SetTexture(int name, Texture? value) => Values.SetTexture(name, value);
    public void SetTexture(string name, Texture? value) => SetTexture(NameId.Of(name), value);

    public Vector2 GetTextureOffset(string name) => GetArea(name) is var area ? new Vector2(area.X, area.Y) : default;
    /// <summary>
    /// Offset and scale share one vector, so the half that is not set must be read and written
    /// back. An offset of (0.5, 0) on an untouched texture stores (0.5, 0, 1, 1).
    /// </summary>
    public void SetTextureOffset(string name, Vector2 offset) => Values.Set(AreaOf(name), GetArea(name) with { X = offset.X, Y = offset.Y });
    public Vector2 GetTextureScale(string name) => GetArea(name) is var area ? new Vector2(area.Z, area.W) : default;
    public void SetTextureScale(string name, Vector2 scale) => Values.Set(AreaOf(name), GetArea(name) with { Z = scale.X, W = scale.Y });

    public bool IsKeywordOn(string keyword) => _keywords.Contains(keyword);
    public void SetKeyword(string keyword, bool on)
    {
        // Add and Remove return false when nothing changes, which spares a refill.
        if (on ? _keywords.Add(keyword) : _keywords.Remove(keyword))
            _switches = null;
    }

    public static void SetGlobalKeyword(string keyword, bool on) => GlobalKeywords.Set(keyword, on);

    internal override EngineObject CopyWhole() => new Material(this);

    void IAuthoredCallbacks.BeforeSave() { }

    /// <summary>
    /// Where several collections hold the same name, the later loop wins: vectors over floats,
    /// floats over colours.
    /// </summary>
    void IAuthoredCallbacks.AfterLoad()
    {
        foreach (var (name, value) in Colors)
            SetColor(name, value);
        foreach (var (name, value) in Floats)
            SetFloat(name, value);
        foreach (var (name, value) in Vectors)
            SetVector(name, value);
        foreach (var (name, value) in Textures)
            SetTexture(name, value);
        foreach (var keyword in Keywords)
            SetKeyword(keyword, true);
    }

    /// <summary>The program's switches by <see cref="ShaderSwitch"/>: the shader's own, then what keywords turn on.</summary>
    internal ReadOnlySpan<int> Switches
    {
        get
        {
            if (_switches == null || _globalKeywords != GlobalKeywords.Version)
                FillSwitches();
            // A refill after a global change writes into this same array, so read the span at once
            // rather than keep it.
            return _switches;
        }
    }

    /// <summary>Offset (x, y) and scale (z, w) of a texture are kept as one value under a name of their own.</summary>
    internal static int AreaOf(string texture) => NameId.Of(texture + ".Area");

    /// <summary>
    /// Without a stored area the texture is neither shifted nor scaled.
    /// </summary>
    private Vector4 GetArea(string texture) => Values.TryGet(AreaOf(texture), out var area) ? area : new Vector4(0, 0, 1, 1);

    /// <summary>
    /// An unset colour reads as four ones, any other unset name as zeros.
    /// </summary>
    private Vector4 Get(int name) => Values.TryGet(name, out var value) ? value : name == ColorName ? Vector4.One : default;

    private ShaderInfo FindShader()
    {
        if (ShaderTable.Find(Shader) is { } found)
            return found;
        EngineLog.Write(LogKind.Error, $"Material '{Name}' asks for the shader '{Shader}', which does not exist; 'Plain' is drawn instead.", this);
        // This relies on the table having 'Plain'. Shader itself keeps the unknown name.
        return ShaderTable.Find("Plain")!;
    }

    private void FillSwitches()
    {
        _switches ??= new int[(int)ShaderSwitch.Count];
        // A reused array may still hold values from keywords that are off by now.
        Array.Clear(_switches);
        // Later writes win, so the order ranks them: if a preset gives a switch 0, a global
        // keyword 1 and an own keyword 2, it ends as 2.
        foreach (var (name, value) in Info.Presets)
            _switches[(int)name] = value;
        foreach (var keyword in GlobalKeywords.On)
            TurnOn(_switches, keyword);
        foreach (var keyword in _keywords)
            TurnOn(_switches, keyword);
        _globalKeywords = GlobalKeywords.Version;
    }

    private static void TurnOn(int[] switches, string keyword)
    {
        foreach (var (name, value) in ShaderTable.SwitchesOf(keyword))
            switches[(int)name] = value;
    }
}
