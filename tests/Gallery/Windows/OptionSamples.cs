/*
 * Shows the options window on a chosen page through Open, which passes the page as the window's
 * parameter and returns the window's node. Entries that go further search below that node for the
 * page's component and act on it. The language entry opens a separate window instead.
 */
using Ardo.Options;
using static Ardo.Options.SystemOptionUI;

namespace Ardo.Gallery;

/// <summary>The pages of the options window.</summary>
static class OptionSamples
{
    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Options", (ui, _) => Open(ui, eSYSTEM_OPTION.eGame)),
        ("Options.Aim", (ui, _) => Open(ui, eSYSTEM_OPTION.eGame).GetAll<OptionGame>(below: true)[0].m_guidePopup.Open(0)),
        ("Options.Names", (ui, _) => Open(ui, eSYSTEM_OPTION.eGame).GetAll<OptionGame>(below: true)[0].m_guidePopup.Open(1)),
        ("Options.Keys", (ui, _) => Open(ui, eSYSTEM_OPTION.eGame).GetAll<OptionGame>(below: true)[0].m_guidePopup.Open(2)),
        ("Options.Picture", (ui, _) => Open(ui, eSYSTEM_OPTION.eGraphic)),
        ("Options.Sound", (ui, _) => Open(ui, eSYSTEM_OPTION.eDevice)),
        ("Options.Account", (ui, _) => Open(ui, eSYSTEM_OPTION.eAccount)),
        ("Options.Platform", (ui, _) => Open(ui, eSYSTEM_OPTION.eAccount).GetAll<Account.OptionAccount>(below: true)[0].m_objPlatform.Active = true),
        ("Options.Language", (ui, _) => ui.Open<OptionLanguage, UIEmptyParam>(eUI_TYPE.OptionLanguage, default)),
    ];

    /// <summary>
    /// Returns the node, not the window, so that callers can search it. They take element [0],
    /// which throws if the page's component isn't found below it.
    /// </summary>
    static Node Open(UIManager ui, eSYSTEM_OPTION page) => ui.Open<SystemOptionUI, SystemOptionUIParam>(eUI_TYPE.OptionMain, new(page))!.Node;
}
