namespace Tavu.Core.GlobalManager;

/// <summary>A registered service that is told when the game loses its player's attention, and when it returns.</summary>
public interface IApplicationPauseHandler
{
    void OnApplicationPause(bool paused);
}
