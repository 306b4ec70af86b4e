using Engine;

namespace UI.Menu;

/// <summary>The first picture of the game: a piece of land that turns. Escape leaves.</summary>
public sealed class Opening : Component
{
    [Authored] private Transform Land { get; set; } = null!;
    /// <summary>Degrees per second.</summary>
    [Authored] private float Speed { get; set; } = 20;

    protected override void EachFrame()
    {
        base.EachFrame();
        Land.LocalRotation *= Maths.Euler(0, Speed * Clock.Delta, 0);
        if (Input.WasPressed(Key.Back)) GameProgram.Quit();
    }
}
