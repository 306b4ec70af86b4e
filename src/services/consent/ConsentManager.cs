using System.Threading;
using Engine.Hosting;

namespace Tavu.Consent;

/// <summary>
/// Holds the loader until the player has agreed to what the game does with data, and has said whether adverts may be chosen for him.
/// Each is asked once on a machine; a question without a template is left out.
/// </summary>
public sealed class ConsentManager : Component, IHasLoadingCoroutine
{
    private const string PRIVACY_POLICY_AND_TOS_CONSENT_NAME = "PP&ToSConsent";
    private const string PERSONALIZED_ADS_CONSENT_DISPLAYED_NAME = "PAConsentDisplayed";
    private const string PERSONALIZED_ADS_CONSENT_NAME = "PAConsent";

    /// <summary>The questions appear in it.</summary>
    [Authored] private Transform _RootTransform = null!;
    [Authored] private ConsentController? _PrivacyPolicyAndToSPrefab;
    [Authored] private ConsentController? _PersonalizedAdsPopup;
    /// <summary>Switched on when all is answered: where adverts come from must know the answers first.</summary>
    [Authored] private SceneObject _Adverts = null!;

    private static Action? _agreed;

    private bool _confirmationsFinished;

    public static bool PPToSConsentReceived
    {
        get => Get(PRIVACY_POLICY_AND_TOS_CONSENT_NAME);
        set
        {
            Set(PRIVACY_POLICY_AND_TOS_CONSENT_NAME, value);
            if (value)
                Guard.Raise(Interlocked.Exchange(ref _agreed, null));
        }
    }

    public static bool PersonalizedAdsConsentDisplayed { get => Get(PERSONALIZED_ADS_CONSENT_DISPLAYED_NAME); set => Set(PERSONALIZED_ADS_CONSENT_DISPLAYED_NAME, value); }
    public static bool PersonalizedAdsConsentReceived { get => Get(PERSONALIZED_ADS_CONSENT_NAME); set => Set(PERSONALIZED_ADS_CONSENT_NAME, value); }

    /// <summary>For all that reaches out of the game. At once where the player has agreed before.</summary>
    public static void DoWhenAgreed(Action callback)
    {
        if (PPToSConsentReceived)
            callback();
        else
            _agreed += callback;
    }

    public IEnumerator LoadingCoroutine()
    {
        while (!_confirmationsFinished)
            yield return null;
    }

    public float GetLoadingProgress() => _confirmationsFinished ? 1 : 0;

    /// <summary>False when nothing is to be asked.</summary>
    public bool TryGetPPToSConsent()
    {
        if (PPToSConsentReceived || !_PrivacyPolicyAndToSPrefab.Exists())
            return false;
        var question = Copy(_PrivacyPolicyAndToSPrefab, _RootTransform);
        question.SetAcceptOnlyMode();
        question.OnConsentResult += OnPPAndToSConsentResult;
        return true;
    }

    /// <summary>Who leaves the game over this question is not asked again, and has not agreed.</summary>
    public void TryGetPersonalizedAdsConsent()
    {
        if (PersonalizedAdsConsentDisplayed || !_PersonalizedAdsPopup.Exists())
        {
            Finish();
            return;
        }
        Copy(_PersonalizedAdsPopup, _RootTransform).OnConsentResult += OnPersonalizedAdsConsentResult;
        PersonalizedAdsConsentDisplayed = true;
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        if (!TryGetPPToSConsent())
            TryGetPersonalizedAdsConsent();
    }

    private void OnPPAndToSConsentResult(bool result)
    {
        if (result)
            PPToSConsentReceived = true;
        TryGetPersonalizedAdsConsent();
    }

    private void OnPersonalizedAdsConsentResult(bool result)
    {
        PersonalizedAdsConsentReceived = result;
        Finish();
    }

    private void Finish()
    {
        _confirmationsFinished = true;
        _Adverts.SetActive(true);
    }

    private static bool Get(string key) => Preferences.GetInt(key) == 1;

    private static void Set(string key, bool value)
    {
        Preferences.SetInt(key, value ? 1 : 0);
        Preferences.Save();
    }

    [ResetStatics]
    private static void ResetStatics() => _agreed = null;
}
