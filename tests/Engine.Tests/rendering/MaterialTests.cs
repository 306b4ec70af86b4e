/*
 * Checks how a material stores its values, derives shader switches from keywords and copes with a
 * shader name nobody knows. The materials are only asked for their state, and nothing is drawn;
 * the host from the fixture collects the messages.
 */
using Engine.Rendering;
using Xunit;

namespace Engine.Tests.Rendering;

public sealed class MaterialTests : HostFixture
{
    [Fact]
    public void Values_are_found_by_text_and_by_id_and_copies_stand_alone()
    {
        var material = new Material("Lit") { Color = new Color(1, 0, 0) };
        material.SetFloat("_Scale", 0.5f);
        material.SetTextureOffset("_MainTex", new(0.25f, 0));
        var copy = new Material(material);
        // Text and id lead to the same value, so this overwrites the 0.5 set above, while the copy
        // made in between keeps it.
        material.SetFloat(NameId.Of("_Scale"), 2);
        Assert.Equal(2, material.GetFloat("_Scale"));
        Assert.Equal(0.5f, copy.GetFloat("_Scale"));
        Assert.Equal(new Color(1, 0, 0), copy.Color);
        Assert.Equal(new(0.25f, 0), copy.GetTextureOffset("_MainTex"));
        // Only the offset was set, so the scale still has its default of 1.
        Assert.Equal(new(1, 1), copy.GetTextureScale("_MainTex"));
        Assert.False(copy.Has("_MatCap"));
        Assert.Equal(Color.White, new Material("Plain").Color);
    }

    [Fact]
    public void Keywords_turn_switches_on_over_those_of_the_shader()
    {
        var material = new Material("DynamicMaterial/LayerBlendModes");
        // The shader brings its own value for this switch, which the keyword below replaces.
        Assert.Equal(7, material.Switches[(int)ShaderSwitch.Layer]);
        material.SetKeyword("BLENDMODES_MODE_DARKEN", true);
        material.SetKeyword("ADVANCED", true);
        Assert.Equal(1, material.Switches[(int)ShaderSwitch.Layer]);
        Assert.Equal(1, material.Switches[(int)ShaderSwitch.Hue]);
        material.SetKeyword("ADVANCED", false);
        // A global keyword also reaches a material that was made before it was set.
        Material.SetGlobalKeyword("GAMMA_CORRECTION", true);
        Assert.Equal(0, material.Switches[(int)ShaderSwitch.Hue]);
        Assert.Equal(1, material.Switches[(int)ShaderSwitch.GammaCorrection]);
    }

    [Fact]
    public void An_unknown_shader_is_told_and_something_plain_is_drawn()
    {
        Host.Expect("does not exist");
        // The name is assigned after the constructor has run, so a message that contains it was
        // written later than that.
        Assert.Equal(1, new Material("Missing/Name") { Name = "Wall" }.PassCount);
        Assert.Contains("Wall", Host.Log[^1].Message, System.StringComparison.Ordinal);
    }
}
