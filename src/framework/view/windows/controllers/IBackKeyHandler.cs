namespace Tavu.View;

/// <summary>A screen or window that answers the back key while it has the focus.</summary>
public interface IBackKeyHandler
{
    void HandleBackKeyPress();
}
