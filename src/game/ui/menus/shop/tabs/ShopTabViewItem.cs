using Engine.Rendering;
using Engine.Ui;
using Tavu.Services;

namespace Shop;

/// <summary>A section of the shop's page. Sections with a controller of their own derive from it.</summary>
public class ShopTabViewItem : ParentViewBehaviour
{
    /// <summary>The name of its <see cref="ShopTab"/>, by which values from outside know it.</summary>
    [Authored] private string tabID = "";
    /// <summary>None: it is always there.</summary>
    [Authored] private ICondition? visibleCondition;
    /// <summary>Its row beside the page.</summary>
    [Authored] public Sprite Icon { get; private set; } = null!;
    [Authored, Term] public string Name { get; private set; } = "";
    /// <summary>Counts what the player can have there for nothing.</summary>
    [Authored] public GlobalNotificationHolder? Notes { get; private set; }

    public string TabID => tabID;

    /// <summary>Whether the section has anything to sell.</summary>
    public virtual bool EvaluateCondition() => visibleCondition?.Evaluate() ?? true;
}
