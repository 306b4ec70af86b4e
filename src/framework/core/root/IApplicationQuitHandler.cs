namespace Tavu.Core.GlobalManager;

/// <summary>A registered service that has something to finish before the game ends.</summary>
public interface IApplicationQuitHandler
{
    void OnApplicationQuit();
}
