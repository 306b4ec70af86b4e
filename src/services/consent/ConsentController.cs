using Engine.Ui;

namespace Tavu.Consent;

/// <summary>Asks one question before the game begins, and is gone with the answer.</summary>
public sealed class ConsentController : Component
{
    [Authored] private Button AcceptButton = null!;
    [Authored] private Button RejectButton = null!;
    /// <summary>For a question that has only this answer, which grants nothing.</summary>
    [Authored] private Button ContinueButton = null!;

    /// <summary>True: the player agrees.</summary>
    public event Action<bool>? OnConsentResult;

    public void SetAcceptOnlyMode() => Show(AcceptButton);
    public void SetContinueOnlyMode() => Show(ContinueButton);

    public void OnAccept() => Answer(true);
    public void OnReject() => Answer(false);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        AcceptButton.Clicked.Add(OnAccept);
        RejectButton.Clicked.Add(OnReject);
        ContinueButton.Clicked.Add(OnReject);
        Show(AcceptButton, RejectButton);
    }

    private void Show(params Button[] shown)
    {
        foreach (var button in new[] { AcceptButton, RejectButton, ContinueButton })
            button.SceneObject.SetActive(shown.Contains(button));
    }

    private void Answer(bool isGranted)
    {
        OnConsentResult?.Invoke(isGranted);
        Destroy(SceneObject);
    }
}
