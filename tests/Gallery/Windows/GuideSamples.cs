/*
 * Shows tutorials in the gallery, of two sorts. Lead opens a window and lays a tutorial from the
 * guide table over it, while Teach opens the HUD and feeds the guide manager the same message that
 * starts a lesson by its step name. Both end with Complete, which finishes the text of the step
 * after a short delay.
 */
using Ardo.Data;
using Ardo.Dialogue;
using ardo_msg_quest;
using guide_meta;

namespace Ardo.Gallery;

/// <summary>Tutorials: the ones for controls on the screen, and those for new windows.</summary>
static class GuideSamples
{
    /// <summary>Seconds after which a step can be touched.</summary>
    const float SHOWN = 0.2f;

    /// <summary>
    /// Names of the steps passed to the guide manager; each one becomes a sample called "Lesson."
    /// and the name.
    /// </summary>
    static readonly string[] s_controls =
        ["tutorial01", "tutorial03", "tutorial04", "tutorial09", "tutorial07", "map", "bag", "skills", "potion", "ride", "dash_guide01", "dash_guide03"];

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("TutorialGuide", (ui, _) => Lead(ui, 1, () => ui.Open(eUI_TYPE.Inventory))),
        ("TutorialGuide.Menu", (ui, _) => Lead(ui, 1, () => ui.Open(eUI_TYPE.InGameInfo), isMenu: true)),
        ("TutorialGuide.Skills", (ui, backdrop) => Lead(ui, 2, () => Open("Skill", ui, backdrop))),
        ("TutorialGuide.Journal", (ui, backdrop) => Lead(ui, 3, () => Open("QuestJournal", ui, backdrop))),
        ("TutorialGuide.Anvil", (ui, backdrop) => Lead(ui, 4, () => Open("Smelting", ui, backdrop))),
        ("TutorialGuide.Crafts", (ui, backdrop) => Lead(ui, 5, () => Open("Making", ui, backdrop))),
        .. s_controls.Select(step => ($"Lesson.{step}", (Action<UIManager, Node>)((ui, _) => Teach(ui, step)))),
    ];

    /// <summary>
    /// First throws if no sample has this name, so renaming one in WindowSamples means changing it
    /// here too.
    /// </summary>
    static void Open(string sample, UIManager ui, Node backdrop) => WindowSamples.All.First(other => other.Name == sample).Open(ui, backdrop);

    static void Lead(UIManager ui, int guide, Action open, bool isMenu = false)
    {
        // The window goes first, so that the tutorial finds it beneath.
        open();
        ui.Open<UITutorialGuide, UITutorialGuide.Param>(eUI_TYPE.TutorialGuide, new(MetaTable.Instance.Get<guide_data>(guide)!, IsMenu: isMenu));
        Complete(ui);
    }

    /// <summary>Shows the whole text, as a touch does. If it is complete already, a touch would lead on.</summary>
    static void Complete(UIManager ui) => ui.After(SHOWN, () =>
    {
        if (ui.Node.GetBelow<UITutorialGuideStep>() is { IsReady: false } step) step.OnClick();
    });

    static void Teach(UIManager ui, string step)
    {
        SkillSamples.Learn();
        ui.Open(eUI_TYPE.InGameInfo);
        // Removes a lesson left by an earlier sample before the next one starts.
        GuideManager.Instance.DestroyInGameGuide();
        GuideManager.Instance.Receive_Guide(new sn_guide { Tutorial_guide = step });
        Complete(ui);
    }
}
