/*
 * Fills a picture and two translated texts, each of which a template may lack. A setter whose part
 * is missing changes nothing and answers false, and both text setters share SetTranslation for
 * this.
 */
using Engine.Rendering;
using Engine.Ui;
using Tavu.I2Utils.UniversalTranslation;

namespace UI;

/// <summary>A picture with a title and a sentence that bring their own colours and numbers.</summary>
public class TranslationItemView : Component
{
    [Authored] public Image? IconImage;
    [Authored] public I2UniversalTranslationBehaviour? TitleTranslationBehaviour;
    [Authored] public I2UniversalTranslationBehaviour? DescriptionTranslationBehaviour;

    /// <summary>
    /// False speaks of a missing image, not of a missing sprite: null is handed on to the image and
    /// answers true.
    /// </summary>
    public virtual bool SetIcon(Sprite? sprite)
    {
        if (!IconImage.Exists())
            return false;
        IconImage.Sprite = sprite;
        return true;
    }

    public virtual bool SetTitleTranslation(I2UniversalTranslation translation) => SetTranslation(TitleTranslationBehaviour, translation);
    public virtual bool SetDescriptionTranslation(I2UniversalTranslation translation) => SetTranslation(DescriptionTranslationBehaviour, translation);

    private static bool SetTranslation(I2UniversalTranslationBehaviour? behaviour, I2UniversalTranslation translation)
    {
        if (!behaviour.Exists())
            return false;
        behaviour.SetTranslation(translation);
        return true;
    }
}
