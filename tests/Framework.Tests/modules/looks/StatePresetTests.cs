/*
 * Checks that choosing a state by name gives an object and its children the look described for
 * that state. A state lists targets, and for each target the presets that write one property
 * apiece, such as colour, rotation, size or alpha. The first test takes all this from a template
 * and the second builds a preset in code. Both read the result straight from the scene objects and
 * components.
 */
using Engine.Ui;
using Tavu.StateControls.StateChange;
using Xunit;

namespace Larkmere.Tests.Modules;

/// <summary>Looks as content describes them.</summary>
public class StatePresetTests : ContentFixture
{
    /// <summary>
    /// The template is written before a test loads it. The list of states is JSON inside an XML
    /// attribute, hence the single quotes around it. "#Lid" points to an object and "#Lid.Image" to
    /// a component on it. The children S0 to S3 belong to the toggle group on "Stars", and only the
    /// first two have an object for the off state.
    /// </summary>
    public StatePresetTests() =>
        Write("templates/Chest.xml", """
            <object name="Chest">
              <MultiStatePresetBehaviour currentState="Open" _statePresets='[
                { "StateID": "Locked", "ObjectPresets": [
                  { "_target": "#Lid", "ValuePresets": [
                    { "$type": "GraphicColorPreset", "_presetState": "#0000FF" },
                    { "$type": "TransformRotationPreset", "_presetState": [0, 90, 0] },
                    { "$type": "CanvasGroupAlphaPreset", "_presetState": 0.5 },
                    { "$type": "RectTransformSizeDeltaPreset", "_presetState": [30, 20] } ] },
                  { "_target": "#Shine", "ValuePresets": [ { "$type": "SceneObjectActivePreset", "_presetState": false } ] } ] },
                { "StateID": "Open", "ObjectPresets": [
                  { "_target": "#Lid.Image", "ValuePresets": [
                    { "$type": "GraphicColorPreset", "_presetState": "#00FF00" },
                    { "$type": "SceneObjectActivePreset", "_presetState": false },
                    { "$type": "BehaviourEnabledPreset", "_presetState": false } ] },
                  { "_target": "#Stars", "ValuePresets": [ { "$type": "ToggleableStatePreset", "_presetState": true } ] } ] } ]'/>
              <object name="Lid" rect="center 0 0 10 10"><Image/></object>
              <object name="Shine"/>
              <object name="Stars"><ToggleItemsGroup StartIndex="1" Count="2" Items='["#S0", "#S1", "#S2", "#S3"]'/></object>
              <object name="S0"><ToggleSceneObject OnSceneObject="#On0" OffSceneObject="#Off0"/><object name="On0"/><object name="Off0"/></object>
              <object name="S1"><ToggleSceneObject OnSceneObject="#On1" OffSceneObject="#Off1"/><object name="On1"/><object name="Off1"/></object>
              <object name="S2"><ToggleSceneObject OnSceneObject="#On2"/><object name="On2"/></object>
              <object name="S3"><ToggleSceneObject OnSceneObject="#On3"/><object name="On3"/></object>
            </object>
            """);

    [Fact]
    public void An_object_gets_the_look_of_its_state()
    {
        // No state is applied by hand here: the copy comes up in "Open", the state authored as
        // current.
        var chest = EngineObject.Copy(Assets.Load<MultiStatePresetBehaviour>("Chest")!);
        var lid = chest.Transform.FindChild("Lid")!;
        var image = lid.Require<Image>();
        Assert.Equal(new Color(0, 1, 0), image.Color);
        Assert.False(image.IsEnabled);
        // "Open" also holds a SceneObjectActivePreset with false, but its target is the Image, not
        // the object, and the lid stays active.
        Assert.True(lid.SceneObject.Active);
        // The group starts at index 1 and covers two items, so S1 and S2 are on while S0 and S3
        // are off.
        Assert.Equal([false, true, true, false], Enumerable.Range(0, 4).Select(i => chest.Transform.FindChild($"S{i}/On{i}")!.SceneObject.Active));
        Assert.Equal([true, false], Enumerable.Range(0, 2).Select(i => chest.Transform.FindChild($"S{i}/Off{i}")!.SceneObject.Active));

        // An enum value is matched by its name, so "Locked" must be spelled as in the template.
        Assert.True(chest.ApplyState(ChestState.Locked));
        Assert.Equal(new Color(0, 0, 1), image.Color);
        Assert.Equal(90, lid.EulerAngles.Y, 0.001f);
        Assert.Equal(new Vector2(30, 20), lid.Require<RectTransform>().SizeDelta);
        Assert.False(chest.Transform.FindChild("Shine")!.SceneObject.Active);

        // An unknown state answers false and changes nothing visible, yet its name is kept as the
        // current state. Callers cannot conclude from CurrentState that a look was applied.
        Assert.False(chest.ApplyState("Melted"));
        Assert.Equal("Melted", chest.CurrentState);
        Assert.Equal(new Color(0, 0, 1), image.Color);
    }

    [Fact]
    public void A_missing_entry_is_told_and_the_others_apply()
    {
        var image = new SceneObject("Icon", rect: true).Add<Image>();
        // The empty entry stands between two good ones, so the colour changes only if the run goes
        // on after it. Both presets keep their default values, which are false and the default
        // colour.
        var preset = new ObjectStatePreset(image)
        {
            ValuePresets = [new Tavu.StateControls.StateChange.StateValuePresets.BehaviourEnabledPreset(), null,
                new Tavu.StateControls.StateChange.StateValuePresets.GraphicColorPreset()],
        };
        Host.Expect("Value preset is null!");
        preset.Apply();
        Assert.False(image.IsEnabled);
        Assert.Equal(default, image.Color);
        // The missing entry is reported once, and the other two log nothing.
        Assert.Single(Host.Log);
    }

    private enum ChestState { Locked }
}
