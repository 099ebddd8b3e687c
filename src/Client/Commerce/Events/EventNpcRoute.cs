/*
 * Starts the walk to an event's NPC. Go returns early for a missing event or for content that is
 * still closed, and only after these checks touches auto play and the window, so a refused click
 * changes neither.
 */
using Ardo.Auto;
using Ardo.Data;
using Ardo.Menus;
using Ardo.Ui;
using ardo_define;
using event_meta;

namespace Ardo.Commerce;

/// <summary>Leads the player to the NPC of an event.</summary>
static class EventNpcRoute
{
    const int CLOSED = 900980151;

    /// <summary>Starts walking to the NPC and closes the window.</summary>
    public static void Go(event_data? row)
    {
        if (row is null)
        {
            Debug.LogError("m_curEventData == null");
            return;
        }
        if (!ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Cresthollow))
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(CLOSED));
            return;
        }
        // Ends the running auto play before the approach starts; in the other order, it would stop
        // the approach.
        AutoPlayManager.Instance.StopAuto(bSave: false);
        Debug.Log($"Lomara Link unitmetaid : {row.Npc_unit_meta_id} // zonemetaid : {row.Zone_meta_id}");
        AutoPlayManager.Instance.PlayAuto(new ApproachContollerData(row.Npc_unit_meta_id, row.Zone_meta_id));
        UIManager.Instance?.Close(eUI_TYPE.AccessReward);
    }
}
