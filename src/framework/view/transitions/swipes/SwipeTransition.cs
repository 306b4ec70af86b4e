using Tavu.View.Screen;

namespace Tavu.View;

/// <summary>Both screens are alive while they move.</summary>
public sealed class SwipeTransition : ASwipeTransition
{
    public override IEnumerator OnOldScreenClosing(ScreenDetail? oldScreen)
    {
        Leaving = FindController(oldScreen, "old");
        yield break;
    }
}
