/*
 * Checks WindowInspector against a window built with one fault of each kind. The template is
 * written into the content, loaded by name, copied into the scene and given half a second to lay
 * itself out before it is inspected.
 */
using Engine.Rendering;
using Xunit;

namespace Larkmere.Tests.Pictures;

public class WindowInspectorTests() : ContentFixture(GameContent.Folder)
{
    [Fact]
    public void What_cannot_be_read_seen_or_pressed_is_told()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        (camera.Orthographic, camera.OrthographicSize) = (true, 4.5f);
        // Good, Cover, Cross and Mark are sound and must not be reported, which guards against
        // false alarms. Cover lies over Covered and takes its clicks. Sign reaches from 300 to 500
        // across and Cross from 440 to 500, so the cross hides the end of the sign's place.
        Write("templates/Bad.xml", """
            <object name="Bad" rect="center 0 0 1600 900"><Canvas/><CanvasScaler/>
              <include name="Good" template="ui/Button"><Button Clicked="#Mark.Text.MarkGeometry()"/></include>
              <include name="Deaf" template="ui/Button" rect="center 0 100 300 84"/>
              <include name="Covered" template="ui/Button" rect="center 0 200 300 84"><Button Clicked="#Mark.Text.MarkGeometry()"/></include>
              <object name="Cover" rect="center 0 200 400 100"><Panel/></object>
              <include name="Far" template="ui/Button" rect="right 40 0 300 84"><Button Clicked="#Mark.Text.MarkGeometry()"/></include>
              <object name="Tiny" rect="center 0 -100 20 20"><Panel/><Button Clicked="#Mark.Text.MarkGeometry()"/></object>
              <object name="Small" rect="center 0 -200 300 40"><Text Value="small" Size="12"/></object>
              <object name="Long" rect="center 0 -300 60 30"><Text Value="Much too long" Size="30" Overflow="Shrink"/></object>
              <object name="Sign" rect="center 400 0 200 40"><Text Value="Half a sign" Size="30" Align="Center" CatchesPointer="false"/></object>
              <include name="Cross" template="ui/CloseButton" rect="center 470 0 60 60"><Button Clicked="#Mark.Text.MarkGeometry()"/></include>
              <object name="Mark"><Text CatchesPointer="false"/></object>
            </object>
            """);
        var window = EngineObject.Copy(Assets.Load<SceneObject>("Bad")!);
        Host.StepSeconds(0.5f);
        // The order counts: the three faults of texts come before those of buttons, although the
        // template mixes them.
        Assert.Equal(
        [
            "Bad/Small: 'small' is only 12 high",
            "Bad/Long: 'Much too long' is too long for its place",
            "Bad/Sign: 'Half a sign' lies below Cross",
            "Bad/Deaf is dead: nobody listens to it",
            "Bad/Covered is dead: something else takes its clicks",
            "Bad/Far leaves the screen",
            "Bad/Tiny is only 20 x 20 large",
        ], WindowInspector.Inspect(window));
    }
}
