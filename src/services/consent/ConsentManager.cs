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

    private bool _confirmationsFinished;

    public static bool PPToSConsentReceived { get => Get(PRIVACY_POLICY_AND_TOS_CONSENT_NAME); set => Set(PRIVACY_POLICY_AND_TOS_CONSENT_NAME, value); }
    public static bool PersonalizedAdsConsentDisplayed { get => Get(PERSONALIZED_ADS_CONSENT_DISPLAYED_NAME); set => Set(PERSONALIZED_ADS_CONSENT_DISPLAYED_NAME, value); }
    public static bool PersonalizedAdsConsentReceived { get => Get(PERSONALIZED_ADS_CONSENT_NAME); set => Set(PERSONALIZED_ADS_CONSENT_NAME, value); }

    public IEnumerator LoadingCoroutine()
    {
        if (!TryGetPPToSConsent())
            TryGetPersonalizedAdsConsent();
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
            _confirmationsFinished = true;
            return;
        }
        Copy(_PersonalizedAdsPopup, _RootTransform).OnConsentResult += OnPersonalizedAdsConsentResult;
        PersonalizedAdsConsentDisplayed = true;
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
        _confirmationsFinished = true;
    }

    private static bool Get(string key) => Preferences.GetInt(key) == 1;

    private static void Set(string key, bool value)
    {
        Preferences.SetInt(key, value ? 1 : 0);
        Preferences.Save();
    }
}
