/*
 * Replaces the name label with a countdown to m_dtComplete, rewritten about once a second from
 * OnUpdate. When the time is up, the label shows the RIPE text and m_dtComplete becomes null,
 * which ends the updates.
 */
using Ardo.Data;
using static Ardo.World.CropController;

namespace Ardo.Combat;

// For a farm bed: the remaining growing time of its crop instead of a name.
public sealed partial class UnitStatusBarItem
{
    const int RIPE = 22301;

    ePROGRESS m_eProgress = ePROGRESS.None;
    DateTime? m_dtComplete;
    float m_fCropTime;

    public void UpdateStateCrop(ePROGRESS eProgress, DateTime dtComplete)
    {
        (m_eProgress, m_dtComplete, m_fCropTime) = (eProgress, null, 0);
        // Reads m_eProgress for the icon, so that must be set first. With m_dtComplete still null,
        // it also resets the label to the default name color.
        ChangeStatus(UnitStatusUI.eSTATUS_TYPE.Crop);
        m_lbName.Enabled = eProgress is not (ePROGRESS.Lock or ePROGRESS.None or ePROGRESS.Destroy);
        if (!m_lbName.Enabled) return;
        m_dtComplete = dtComplete;
        UpdateCropTime();
    }

    public static string GetCropIconName(ePROGRESS eProgress) => eProgress switch
    {
        ePROGRESS.Lock => "farm_icon_lock",
        ePROGRESS.None => "farm_icon_cultivation",
        ePROGRESS.Beginning or ePROGRESS.Middle => "farm_icon_growth",
        ePROGRESS.Complete => "farm_icon_reap",
        _ => "",
    };

    void UpdateCropTime()
    {
        // Starts at 0, so the first call writes the label without waiting.
        m_fCropTime -= Clock.Delta;
        if (m_fCropTime > 0) return;
        m_fCropTime = 1;
        TimeSpan left = TimeManager.GetRemainTimeSpan(m_dtComplete!.Value);
        if (left > TimeSpan.Zero) (m_lbName.Text, m_lbName.Color) = (UiFormat.RemainingClock(left), ConfigData.UIColor.DISABLE_TEXT_COLOR);
        else (m_lbName.Text, m_lbName.Color, m_dtComplete) = (LocalizeText.Translation(RIPE), m_defaultNameColor, null);
    }
}
