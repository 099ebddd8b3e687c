/*
 * Lets the tab group switch the pages on and off. Initialize has to connect the two before Set
 * checks a tab, because the page becomes visible through that event.
 */
using Ardo.Ui;

namespace Ardo.Companions;

/// <summary>Explains how pets mate, evolve and play together.</summary>
public sealed class PetGuidePopup : UIBase2D, IUIParam<PetGuidePopup.Param>
{
    public UIToggleGroup m_MainTabs = null!;

    /// <summary>The pages, in the order of the tabs.</summary>
    public List<Node> m_listPage = [];

    public Button m_btnCancel = null!;

    /// <summary>
    /// The values are cast to tab indices, which also index m_listPage, so all three must keep the
    /// same order.
    /// </summary>
    public enum eTab
    {
        Mating = 0,
        Evovle = 1,
        Play = 2,
    }

    public static void Open(eTab eTab) => UIManager.Instance?.Open<PetGuidePopup, Param>(eUI_TYPE.PetGuide, new(eTab));

    public override eUI_TYPE GetUIType() => eUI_TYPE.PetGuide;

    public override void Initialize()
    {
        m_MainTabs.SetEvent((index, on) => m_listPage[index].Active = on);
    }

    public override void Set() => Set(new Param(eTab.Mating));

    public void Set(Param param) => m_MainTabs.ForceCheck((int)param.Tab);

    public readonly record struct Param(eTab Tab);
}
