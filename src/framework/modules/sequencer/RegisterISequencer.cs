namespace Tavu.Modules;

/// <summary>Gives the game its sequencer, unless there is one, and goes.</summary>
public sealed class RegisterISequencer : Component
{
    protected override void WhenStarted()
    {
        base.WhenStarted();
        if (!AGame.IsServiceRegistered<ISequencer>())
            AGame.RegisterService<ISequencer>(new Sequencer());
        Destroy(this);
    }
}
