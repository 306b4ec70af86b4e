using Engine.Ui;
using Tavu.I2Utils.UniversalTranslation;

namespace UI.Menu.EquipView;

/// <summary>Explains a skill above its tile. The next tap closes it.</summary>
public sealed class AbilityBubble : Component
{
    [Authored] private SceneObject Bubble = null!;
    [Authored] private I2UniversalTranslationBehaviour Title = null!;
    [Authored] private I2UniversalTranslationBehaviour Words = null!;
    /// <summary>Lies over the whole window while it explains.</summary>
    [Authored] private Button Anywhere = null!;

    public void Show(ABaseHexUnitAbilityPreset ability, Vector3 position)
    {
        SceneObject.SetActive(true);
        Title.SetTranslation(ability.TitleTranslation);
        Words.SetTranslation(ability.DescTranslation);
        Bubble.Transform.Position = position;
    }

    public void Hide() => SceneObject.SetActive(false);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Anywhere.Clicked.Add(Hide);
    }
}
