/*
 * Tests pictures that can be drawn into: how temporary ones are lent, how they survive a release,
 * and how copies and blurs change their pixels. Lending works with a headless host, while reading
 * pixels takes a window and so a screen. Each test makes its own host, which ends with the test
 * and thus before the folder is deleted.
 */
using System;
using System.IO;
using System.Linq;
using Engine.Hosting;
using Engine.Rendering;
using Xunit;

namespace Engine.Tests.Rendering;

public sealed class RenderTextureTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("engine-tests-").FullName;

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public void Borrowed_pictures_are_lent_again_when_they_fit()
    {
        using var host = new HeadlessHost(new HostSettings("", [], _folder));
        var first = RenderTexture.GetTemporary(64, 32);
        Assert.NotSame(first, RenderTexture.GetTemporary(64, 32));
        RenderTexture.ReleaseTemporary(first);
        // Giving back twice must count once, or the last two requests below would both get this
        // picture.
        RenderTexture.ReleaseTemporary(first);
        // The size fits but the third argument does not, so the returned picture stays where it
        // is.
        Assert.NotSame(first, RenderTexture.GetTemporary(64, 32, 24));
        Assert.Same(first, RenderTexture.GetTemporary(64, 32));
        Assert.NotSame(first, RenderTexture.GetTemporary(64, 32));
    }

    [ScreenFact]
    public void A_released_picture_can_be_drawn_into_again_and_leaves_others_alone()
    {
        using var host = new WindowHost(new HostSettings("", [], _folder, 64, 64));
        RenderTexture first = new(16, 16), second = new(16, 16);
        first.Clear(Color.Black);
        first.Release();
        second.Clear(Color.White);
        // Comes after second has been drawn into: if first still held on to what it had given
        // back, this could hit second's pixels.
        first.Release();
        first.Clear(new Color(1, 0, 0));
        Assert.Equal(new Color32(255, 0, 0), first.ReadPixels()[0]);
        Assert.Equal(new Color32(255, 255, 255), second.ReadPixels()[0]);
    }

    [ScreenFact]
    public void Copies_scale_a_picture_and_blurs_spread_its_edges()
    {
        using var host = new WindowHost(new HostSettings("", [], _folder, 64, 64));
        // The left half is red, the right half blue.
        var picture = new Texture(64, 64);
        picture.SetPixels([.. Enumerable.Range(0, 64 * 64).Select(i => i % 64 < 32 ? new Color32(255, 0, 0) : new Color32(0, 0, 255))]);
        RenderTexture small = new(32, 32, 0), blurred = new(32, 32, 0);
        RenderTexture.Copy(picture, small);
        // At half the size the border falls exactly between columns 15 and 16, so neither pixel is
        // mixed.
        Assert.Equal([new Color32(255, 0, 0), new Color32(0, 0, 255)], [small.ReadPixels()[15], small.ReadPixels()[16]]);

        var blur = new Material("Blur");
        blur.SetFloat("_Radius", 1);
        // The blur goes to another picture and back, so no pass reads the picture it writes.
        RenderTexture.Copy(small, blurred, blur, 3);
        RenderTexture.Copy(blurred, small, blur, 4);
        var row = small.ReadPixels().AsSpan(32 * 16, 32);
        // Next to the border blue stays under one half, two columns further it is weaker still,
        // and column 4 is out of the blur's reach.
        Assert.InRange(row[15].B, 60, 126);
        Assert.InRange(row[13].B, 1, 60);
        Assert.Equal(new Color32(255, 0, 0), row[4]);
        Assert.Throws<ArgumentOutOfRangeException>(() => RenderTexture.Copy(small, null, blur, 7));
    }
}
