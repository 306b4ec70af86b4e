using Engine.Hosting;

namespace Engine;

/// <summary>Tells components when the player leaves and comes back, and hears when the window is closed.</summary>
internal sealed class PauseModule : Module<PauseModule>
{
    private Host _host = null!;

    /// <summary>The window is minimised, or another one has the keyboard.</summary>
    public bool IsAway { get; private set; }

    public override void Begin(Host host) => _host = host;

    public override void Run(Stage stage)
    {
        if (stage != Stage.Input)
            return;
        var input = _host.Input;
        if (input.CloseAsked)
            _host.AskToQuit();
        var isAway = input.IsMinimised || !input.HasFocus || _host.IsQuitting || _host is SteppedHost { IsAway: true };
        if (isAway == IsAway)
            return;
        IsAway = isAway;
        ObjectsModule.Current.TellPaused(isAway);
    }
}
