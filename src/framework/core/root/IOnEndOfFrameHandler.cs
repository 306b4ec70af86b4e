namespace Tavu.Core.GlobalManager;

/// <summary>A registered service that is called at the end of each frame for which it is enabled.</summary>
public interface IOnEndOfFrameHandler
{
    event Action<IOnEndOfFrameHandler, bool>? OnEndOfFrameCallbackChange;
    bool EndOfFrameCallbackEnabled { get; }
    void OnEndOfFrame();
}

/// <summary>Is called after all others, which may still change what it looks at.</summary>
public interface ILastOfFrameHandler : IOnEndOfFrameHandler;
