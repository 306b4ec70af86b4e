using Engine.Hosting;

namespace Engine;

/// <summary>Tells components when the player leaves and comes back, and hears when the window is closed.</summary>
internal sealed class PauseModule : Module
{
    private Host _host = null!;
    private bool _isPaused;

    public override void Begin(Host host) => _host = host;

    public override void Run(Stage stage)
    {
        if (stage != Stage.Input)
            return;
        var input = _host.Input;
        if (input.CloseAsked)
            _host.AskToQuit();
        var isAway = input.IsMinimised || !input.HasFocus || _host.IsQuitting || _host is SteppedHost { IsAway: true };
        if (isAway == _isPaused)
            return;
        _isPaused = isAway;
        ObjectsModule.Current.TellPaused(isAway);
    }
}
