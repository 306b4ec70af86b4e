/*
 * Checks that objects copied from a template take colours, sprites, texts, tilt and panels from
 * the skin. The constructor supplies the template, in which each switcher names a skin reference.
 * The test copies it, lets one step pass and reads the result off the components.
 */
using Engine.Ui;
using Xunit;

namespace Larkmere.Tests.Modules;

public class SkinTests : ContentFixture
{
    public SkinTests() : base(GameContent.Folder, "templates/Themed.xml", """
        <object name="Themed">
          <object name="Icon"><Image/><VivaRudizuzColorSwitcher reference="ThemeAccent"/><VivaRudizuzSpriteSwitcher reference="ThemeEmblem"/></object>
          <object name="Name"><Text/><VivaRudizuzLocalizeTermSwitcher reference="ThemeMoneyName"/><VivaRudizuzTransformSwitcher reference="ThemeTilt"/></object>
          <object name="Box"><VivaRudizuzPrefabSwitcher reference="ThemePanel"/><object name="Old"/></object>
          <object name="Forgotten"><Image/><VivaRudizuzColorSwitcher/></object>
        </object>
        """) { }

    [Fact]
    public void Objects_take_their_look_from_the_skin_when_they_are_made()
    {
        // The switcher on "Forgotten" has no reference. It must report that and leave the image
        // white, without disturbing its siblings.
        Host.Expect("No ColorReference selected!");
        var themed = EngineObject.Copy(Assets.Load<SceneObject>("Themed")!).Transform;
        Host.Step(1);

        var icon = themed.FindChild("Icon")!.Require<Image>();
        Assert.Equal(("#63D471", "IconCapital"), (icon.Color.ToHex(), icon.Sprite!.Name));
        Assert.Equal("Gold", themed.FindChild("Name")!.Require<Text>().Value);
        // Angles are read as 0 to 360, so a tilt of -4 degrees appears as 356.
        Assert.Equal(356, themed.FindChild("Name")!.LocalEulerAngles.Z, 0.01f);
        // The child "Old" must be gone: a panel merely added beside it would make two children.
        Assert.Equal("Panel", Assert.Single(themed.FindChild("Box")!.Children).SceneObject.Name);
        Assert.Equal(Color.White, themed.FindChild("Forgotten")!.Require<Image>().Color);
    }

    [Fact]
    public void References_answer_for_the_skin()
    {
        ICurrencySkin money = Assets.Load<VivaRudizuzCurrencySkinReference>("ThemeMoney")!;
        Assert.Equal("Gold", money.CurrencyTitle);
        Assert.True(Assets.Load<VivaRudizuzColorReference>("ThemeWater")!.HasCurrent());
        // A reference that the skin has no entry for answers false and does not throw.
        Assert.False(DataAsset.Make<VivaRudizuzSpriteReference>("Lost").HasCurrent());
    }
}
