namespace Tavu.Core.GlobalManager;

/// <summary>A registered service that is called once per frame.</summary>
public interface IUpdateHandler
{
    void Update();
}

/// <summary>A registered service that is called at the end of each frame for which it is enabled.</summary>
public interface IOnEndOfFrameHandler
{
    event Action<IOnEndOfFrameHandler, bool>? OnEndOfFrameCallbackChange;
    bool EndOfFrameCallbackEnabled { get; }
    void OnEndOfFrame();
}

/// <summary>A registered service that is told when the game loses its player's attention, and when it returns.</summary>
public interface IApplicationPauseHandler
{
    void OnApplicationPause(bool paused);
}

/// <summary>A registered service that has something to finish before the game ends.</summary>
public interface IApplicationQuitHandler
{
    void OnApplicationQuit();
}
