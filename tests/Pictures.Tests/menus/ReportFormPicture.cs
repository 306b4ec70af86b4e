/*
 * Opens the report form in each language and saves it in three states: empty, sent off with its
 * fields missing, and sending. Look takes each picture and has the form inspected, adding what is
 * found to one list. The list is judged only after the last language, so a single run names the
 * problems of all of them.
 */
using Engine.Ui;
using Tavu.BugReport;
using Xunit;

namespace Larkmere.Tests.Pictures;

/// <summary>The form of a bug report, which is no window, in all languages and states.</summary>
public sealed class ReportFormPicture : PictureFixture
{
    [ScreenTheory]
    [InlineData("4x3", 1024, 768)]
    [InlineData("16x9", 1280, 720)]
    public void The_form_of_a_report_can_be_read(string shape, int width, int height) => Play("Start", width, height, host =>
    {
        Assert.True(host.StepUntil(() => VevIvaz.ScreenManager?.ActiveSceneController is { HasFocus: true }));
        List<string> problems = [];
        foreach (var language in Localization.Languages)
        {
            Localization.Language = language;
            AGame.Service<TavuBugReportService>().ShowBugReportSheet("", null, takeScreenshot: false, "", null);
            host.StepSeconds(0.5f);
            Look("empty");
            host.Click("Submit");
            Look("missing");
            // The look of sending is set up by hand, with locked fields, hidden buttons and
            // visible progress, so it does not depend on a real report.
            foreach (var field in new[] { "Description", "Email" })
                host.Find("CustomBugReportSheet/" + field)!.Require<InputField>().Interactable = false;
            host.Find("Buttons")!.SetActive(false);
            host.Find("CustomBugReportSheet/Progress")!.SetActive(true);
            Look("sending");
            // Leaves the form before the next language opens it again.
            host.Press(Key.Back);

            void Look(string state)
            {
                host.StepSeconds(0.3f);
                // Only the first word of the language's name goes into the file name, which keeps
                // spaces out of it.
                var picture = $"{state}-{language.Split(' ')[0]}-{shape}";
                Save(host, $"reports/{picture}");
                problems.AddRange(WindowInspector.Inspect(host.Find("CustomBugReportSheet")!).Select(problem => $"{picture}: {problem}"));
            }
        }
        Assert.True(problems.Count == 0, string.Join(Environment.NewLine, problems));
    });
}
