namespace Engine.Rendering;

public enum TextureFilter { Point, Linear, Trilinear }

public enum TextureWrap { Clamp, Repeat, Mirror }

/// <summary>An 8-bit RGBA picture; row 0 is at the bottom.</summary>
public class Texture : EngineObject
{
    protected Texture() { }
    public Texture(int width, int height) => throw new System.NotImplementedException();

    public static Texture White => throw new System.NotImplementedException();
    public string Name { get; set; } = "";
    public int Width => throw new System.NotImplementedException();
    public int Height => throw new System.NotImplementedException();
    public TextureFilter Filter { get; set; } = TextureFilter.Linear;
    public TextureWrap Wrap { get; set; }
    public Color32[] GetPixels() => throw new System.NotImplementedException();
    public void SetPixels(Color32[] pixels) => throw new System.NotImplementedException();
    /// <summary>Sends changed pixels to the screen's memory.</summary>
    public void Apply() => throw new System.NotImplementedException();
    public void Resize(int width, int height) => throw new System.NotImplementedException();
    public byte[] ToPng() => throw new System.NotImplementedException();
}
