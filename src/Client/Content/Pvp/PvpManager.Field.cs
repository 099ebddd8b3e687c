using Ardo.Data;
using Ardo.Ui;
using ardo_msg_area;

namespace Ardo.Content;

// PK zones.
public sealed partial class PvpManager
{
    const int EVERYBODY_FIGHTS = 901022460, NOBODY_SHOWN = 901022461;

    static FieldPvpSchedule Schedule => DataManager.Instance.Access<FieldPvpSchedule>();

    /// <summary>Updates the opening times of the PK zones. An answer without a list keeps those that are known.</summary>
    public static void SetFieldPvpActiveInfo(List<pkzone_active_info>? infos)
    {
        if (infos is not null) Schedule.Set(infos);
        MessageSender.Instance.FieldPVPAreaList();
        UIManager.Instance?.Refresh(eUI_TYPE.FieldPVPListPopup);
        if (Schedule.IsOpenHere && DataManager.Instance.Access<SystemOption>().GraphicOptionState.SelectPlayerLimitCount == 0)
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NOBODY_SHOWN));
    }

    /// <summary>Returns whether the PK zone at the player's location is open. With <paramref name="bWithNotice"/>, a message tells him so.</summary>
    public static bool IsPlayFieldPvpEvent(bool bWithNotice)
    {
        if (Schedule.IsOpenHere && bWithNotice) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(EVERYBODY_FIGHTS));
        return Schedule.IsOpenHere;
    }
}
