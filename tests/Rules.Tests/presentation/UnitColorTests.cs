/*
 * Checks that a flash on a dimmed unit fades back to the dimmed value and not to zero. The
 * renderer must exist before FindUnitRenderers collects it, and Shade reads _FlashTime from its
 * property block: above 0.8 just after the blow, 0.4 again half a second later.
 */
using Engine.Rendering;
using Tavu.TurnBasedGame.Map.Graphics;
using Xunit;

namespace Larkmere.Tests.Presentation;

public class UnitColorTests : GameFixture
{
    [Fact]
    public void A_unit_that_is_done_stays_dark_after_a_blow()
    {
        var model = new SceneObject("Model");
        var body = new SceneObject("Body", model.Transform).Add<MeshRenderer>();
        var color = model.Add<HexUnitColor>();
        color.FindUnitRenderers();
        color.UpdateColor(Color.White);
        color.Dim(0.4f);
        color.Flash(new Color(1, 0, 0), -1, 0, force: false);
        Host.Step();
        Assert.True(Shade() > 0.8f);
        Host.StepSeconds(0.5f);
        Assert.Equal(0.4f, Shade());

        float Shade()
        {
            var values = new PropertyBlock();
            body.ReadValues(values);
            return values.GetFloat(NameId.Of("_FlashTime"));
        }
    }
}
