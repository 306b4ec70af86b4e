using Engine.Ui;

namespace UI;

/// <summary>A panel with a cross. Whoever shows the panel listens to it.</summary>
public class ClosableUIView : ParentViewBehaviour
{
    [Authored] public Button CloseBtn = null!;
}
