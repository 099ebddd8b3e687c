using Ardo.Auto;
using Ardo.Data;
using Ardo.Menus;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Rankings;

/// <summary>Button on the game screen that leads to the NPC who takes donations. Shown on the last day of a season.</summary>
public sealed class DonationContents_QuickButton : Component
{
    const int TITLE = 900999544, QUESTION = 900999545;

    public Button m_btnLink = null!;

    /// <summary>Meta ids of the NPC's zone and unit.</summary>
    public int m_targetZoneMetaId, m_targetUnitMetaId;

    protected override void OnCreated()
    {
        Watch(IsLastDay, last => m_btnLink.Active = last);
    }

    static bool IsLastDay() => ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Donation)
        && ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Cresthollow)
        && RankingManager.Instance.GetSeasonInfo is { } season && season.Season_end - TimeManager.ServerTicks <= TimeSpan.TicksPerDay;

    [Bound]
    void OnClick_Link() => MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(TITLE), LocalizeText.Translation(QUESTION),
        () => AutoPlayManager.Instance.PlayAuto(new ApproachContollerData(m_targetUnitMetaId, m_targetZoneMetaId), bForceStart: false));
}
