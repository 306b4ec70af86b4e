using System.Numerics;

namespace Engine.Rendering;

/// <summary>A shader with its values.</summary>
public sealed class Material : DataAsset
{
    public Material() { }
    public Material(string shader) => Shader = shader;
    public Material(Material original) => throw new System.NotImplementedException();

    public string Name { get => AssetName; set => AssetName = value; }
    [Authored] public string Shader { get; set; } = "";
    public int PassCount => throw new System.NotImplementedException();
    public Color Color { get => GetColor("_Color"); set => SetColor("_Color", value); }
    public Texture? MainTexture { get => GetTexture("_MainTex"); set => SetTexture("_MainTex", value); }

    public bool Has(int name) => throw new System.NotImplementedException();
    public bool Has(string name) => Has(NameId.Of(name));
    public int GetInt(int name) => throw new System.NotImplementedException();
    public int GetInt(string name) => GetInt(NameId.Of(name));
    public void SetInt(int name, int value) => throw new System.NotImplementedException();
    public void SetInt(string name, int value) => SetInt(NameId.Of(name), value);
    public float GetFloat(int name) => throw new System.NotImplementedException();
    public float GetFloat(string name) => GetFloat(NameId.Of(name));
    public void SetFloat(int name, float value) => throw new System.NotImplementedException();
    public void SetFloat(string name, float value) => SetFloat(NameId.Of(name), value);
    public Color GetColor(int name) => throw new System.NotImplementedException();
    public Color GetColor(string name) => GetColor(NameId.Of(name));
    public void SetColor(int name, Color value) => throw new System.NotImplementedException();
    public void SetColor(string name, Color value) => SetColor(NameId.Of(name), value);
    public Vector4 GetVector(int name) => throw new System.NotImplementedException();
    public Vector4 GetVector(string name) => GetVector(NameId.Of(name));
    public void SetVector(int name, Vector4 value) => throw new System.NotImplementedException();
    public void SetVector(string name, Vector4 value) => SetVector(NameId.Of(name), value);
    public Texture? GetTexture(int name) => throw new System.NotImplementedException();
    public Texture? GetTexture(string name) => GetTexture(NameId.Of(name));
    public void SetTexture(int name, Texture? value) => throw new System.NotImplementedException();
    public void SetTexture(string name, Texture? value) => SetTexture(NameId.Of(name), value);
    public Vector2 GetTextureOffset(string name) => throw new System.NotImplementedException();
    public void SetTextureOffset(string name, Vector2 offset) => throw new System.NotImplementedException();
    public Vector2 GetTextureScale(string name) => throw new System.NotImplementedException();
    public void SetTextureScale(string name, Vector2 scale) => throw new System.NotImplementedException();

    public bool IsKeywordOn(string keyword) => throw new System.NotImplementedException();
    public void SetKeyword(string keyword, bool on) => throw new System.NotImplementedException();
    public static bool IsGlobalKeywordOn(string keyword) => throw new System.NotImplementedException();
    public static void SetGlobalKeyword(string keyword, bool on) => throw new System.NotImplementedException();
}
