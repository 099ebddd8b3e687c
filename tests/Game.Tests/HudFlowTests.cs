using Ardo.Combat;
using Ardo.Commerce;
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using ardo_define;

namespace Ardo;

/// <summary>The main screen: the bell lists what is new, and the menu leads to the field and back to the town.</summary>
public sealed class HudFlowTests : FighterPlayer
{
    static BadgeAlarmUI Bell => InGameInfoUI.Current!.Node.GetBelow<BadgeAlarmUI>()!;

    static Vector3 Here => UnitManager.Instance!.PC!.p_Transform.Position;

    [Fact]
    public void The_bell_leads_to_what_is_new_and_the_menu_home_and_back()
    {
        Begin();
        // Two lists open at the same place, so opening one has to close the other.
        HottimeContents_QuickButton hours = InGameInfoUI.Current!.Node.GetBelow<HottimeContents_QuickButton>()!;
        hours.OnClick_Hottime();
        Assert.True(hours.m_HottimePopup.Node.Active);
        Press("the bell", () => Bell.m_Button);
        Assert.False(hours.m_HottimePopup.Node.Active);
        Await("the gifts of today are told", () => Says("Something is yours to take"));
        Look("bell");
        Press("the gifts",
            () => Bell.Node.GetAll<BadgeAlarmItem>(below: true).First(line => line.Data.Display_ui_type == DisplayUIType_e.AccessReward).Node.Get<Button>());
        Await("the gifts", () => Ui.IsOpenUI(eUI_TYPE.AccessReward));
        Press("Escape");

        PressMenu("the field", DisplayUIType_e.Cresthollow);
        Await("the field", () => Arrived(AreaType_e.Field));
        Look("field");
        Vector3 left = Here;
        PressMenu("home", DisplayUIType_e.Cresthollow);
        Await("the town", () => Arrived(AreaType_e.Town));
        PressMenu("back", DisplayUIType_e.Cresthollow);
        Await("where she was", () => Arrived(AreaType_e.Field) && Vector3.Distance(Here, left) < 1.5f);
    }

    static bool Arrived(AreaType_e area) => DataManager.Instance.Access<Data.World>().ZoneType == area
        && UnitManager.Instance?.PC is { p_UnitParts: not null } && GameManager.Instance?.p_LoadedState == GameManager.LOAD_STATE.LOAD_COMPLETE
        && InputManager.Instance is { bInputBlock: false };
}
