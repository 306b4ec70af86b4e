using Engine.Animation;
using Engine.Ui;
using Tavu.I2Utils.UniversalTranslation;

namespace Shop;

/// <summary>A prize on its field: amounts with the picture of their currency, anything else with its name.</summary>
public sealed class LuckyWheelReward : Component
{
    [Authored] private Image _rewardImage = null!;
    [Authored] private CurrencyDisplay _currencyDisplay = null!;
    [Authored] private I2UniversalTranslationBehaviour _nameText = null!;

    public SingleLuckyWheelPoolMember Reward { get; private set; }

    public void Initialize(SingleLuckyWheelPoolMember reward)
    {
        Reward = reward;
        var amount = reward.CurrencyReward ?? (reward.IngameReward as CurrencyIngameReward)?.BaseReward;
        _currencyDisplay.SceneObject.SetActive(amount != null);
        _nameText.SceneObject.SetActive(amount == null);
        if (amount != null)
        {
            _currencyDisplay.SetAmount(amount);
            return;
        }
        _rewardImage.Sprite = reward.IngameReward?.Icon;
        _nameText.SetTranslation(reward.IngameReward?.TitleTranslation ?? default);
        if (_rewardImage.Sprite == null)
            Debug.LogError("Missing reward icon", this);
    }
}

/// <summary>The coloured ground of a field.</summary>
public sealed class LuckyWheelSegment : Component
{
    private const float GlowSeconds = 1, Flashes = 6;

    [Authored] private Image _segmentImage = null!;
    [Authored] private Image _winGlowImage = null!;

    /// <param name="share">Of the whole wheel.</param>
    public void Initialize(float share, Color color)
    {
        _segmentImage.Color = color;
        foreach (var image in new[] { _segmentImage, _winGlowImage })
        {
            image.FillAmount = share;
            // A filled picture begins on top: half a field back, the prize stands in its middle.
            image.Transform.LocalRotation = Maths.Euler(0, 0, share * 180);
        }
    }

    public void PlayWinGlowAnim() => _winGlowImage.TweenAlpha(0.5f, GlowSeconds).Eased(Ease.InOutFlash, Flashes).RealTime();
}
