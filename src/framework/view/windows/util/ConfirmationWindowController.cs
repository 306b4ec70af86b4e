/*
 * Fills a window with two buttons from the context it is opened with, and turns a press on either
 * side into a true or false answer. PrepareToOpenWindow takes a setup, which Fill spreads over
 * texts, icon and buttons, or a string, which replaces the main text alone. Fill also keeps the
 * setup, because the clicks and the back key need it later to know which side says yes. The
 * buttons are listened to from ShowWindow until HideWindow.
 */
using Engine.Ui;
using Tavu.I2Utils;
using static Tavu.View.Window.Util.ConfirmationWindowSetup;

namespace Tavu.View.Window.Util;

/// <summary>Asks a question, which is a setup or a plain text, and answers with true or false.</summary>
public class ConfirmationWindowController : BaseWindowController
{
    [Authored] public LocalizedText? TitleLocalize;
    [Authored] public LocalizedText? MainTextLocalize;
    [Authored] public LocalizedText? LeftLocalize;
    [Authored] public LocalizedText? RightLocalize;
    [Authored] public Image? IconImage;
    [Authored] public Button? LeftButton;
    [Authored] public Button? RightButton;

    /// <summary>
    /// Set by Fill alone, so it is null as long as no setup has been given.
    /// </summary>
    private ConfirmationWindowSetup? _currentSetup;

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        if (context is ConfirmationWindowSetup setup)
            Fill(setup);
        else if (context is string question && MainTextLocalize.Exists())
        {
            // The localized text is switched off while a plain one stands in its place; SetTerm
            // switches it on again for a setup.
            MainTextLocalize.IsEnabled = false;
            MainTextLocalize.Require<Text>().Value = question;
        }
    }

    public override void ShowWindow()
    {
        base.ShowWindow();
        LeftButton?.Clicked.Add(OnLeftClicked);
        RightButton?.Clicked.Add(OnRightClicked);
    }

    public override void HideWindow()
    {
        base.HideWindow();
        LeftButton?.Clicked.Remove(OnLeftClicked);
        RightButton?.Clicked.Remove(OnRightClicked);
    }

    /// <summary>
    /// With yes on the left, this answers true and the right button false. Without a setup the
    /// comparison with null makes left false and right true.
    /// </summary>
    public virtual void OnLeftClicked() => CloseWindow(_currentSetup?.YesButtonPosition == Position.Left);
    public virtual void OnRightClicked() => CloseWindow(_currentSetup?.YesButtonPosition != Position.Left);

    /// <summary>
    /// Goes through the click methods, so an override of those also holds for the back key. Without
    /// a setup neither case matches, and the key does nothing.
    /// </summary>
    public override void HandleBackKeyPress()
    {
        if (_currentSetup?.BackPressCall == Position.Left)
            OnLeftClicked();
        else if (_currentSetup?.BackPressCall == Position.Right)
            OnRightClicked();
    }

    private void Fill(ConfirmationWindowSetup setup)
    {
        _currentSetup = setup;
        if (IconImage.Exists())
        {
            // A setup without an icon switches the image off.
            IconImage.IsEnabled = setup.IconSprite.Exists();
            IconImage.Sprite = setup.IconSprite;
        }
        SetTerm(TitleLocalize, setup.TitleTerm);
        SetTerm(MainTextLocalize, setup.MainTextTerm);

        // Button and text must be swapped together: with yes on the right, the yes term and colour
        // go to RightLocalize and RightButton, the no ones to the left pair.
        var isYesLeft = setup.YesButtonPosition == Position.Left;
        SetupButton(isYesLeft ? LeftButton : RightButton, isYesLeft ? LeftLocalize : RightLocalize, setup.YesTerm, setup.YesButtonColor, setup.YesEnabled);
        SetupButton(isYesLeft ? RightButton : LeftButton, isYesLeft ? RightLocalize : LeftLocalize, setup.NoTerm, setup.NoButtonColor, setup.NoEnabled);
    }

    private static void SetupButton(Button? button, LocalizedText? localize, I2ColoredTermSelector term, Color color, bool isOn)
    {
        SetTerm(localize, term);
        if (!button.Exists())
            return;
        button.SceneObject.SetActive(isOn);
        if (button.Get<Graphic>() is { } background)
            background.Color = color;
        // The rim is the button's colour moved 30% towards black: a channel of 1.0 becomes 0.7.
        if (button.Get<Panel>() is { } panel)
            panel.RimColor = Color.Lerp(color, Color.Black, 0.3f);
    }

    private static void SetTerm(LocalizedText? localize, I2ColoredTermSelector term)
    {
        if (!localize.Exists())
            return;
        localize.IsEnabled = true;
        localize.Term = term.Term;
        term.UpdateColor(localize.Get<Text>());
    }
}
