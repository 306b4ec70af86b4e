namespace Engine.Rendering;

/// <summary>Material values that hold for one renderer alone.</summary>
public sealed class PropertyBlock
{
    public bool IsEmpty => throw new System.NotImplementedException();
    public void Clear() => throw new System.NotImplementedException();
    public void SetFloat(int name, float value) => throw new System.NotImplementedException();
    public void SetFloat(string name, float value) => SetFloat(NameId.Of(name), value);
    public float GetFloat(int name) => throw new System.NotImplementedException();
    public void SetColor(int name, Color value) => throw new System.NotImplementedException();
    public void SetColor(string name, Color value) => SetColor(NameId.Of(name), value);
    public Color GetColor(int name) => throw new System.NotImplementedException();
    public void SetTexture(int name, Texture value) => throw new System.NotImplementedException();
    public void SetTexture(string name, Texture value) => SetTexture(NameId.Of(name), value);
    public Texture? GetTexture(int name) => throw new System.NotImplementedException();
}
