using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using ardo_msg;
using static Ardo.Progression.CharacterGrowSetting.eGROWTH;

namespace Ardo.Progression;

/// <summary>
/// Lists the areas in which the character can improve, starting with those that raise the combat power most for their price. Complete areas come last.
/// </summary>
public sealed class GuideGrowUpUI : UIBase2D, IUIParam<UIEmptyParam>
{
    /// <summary>The areas by how much combat power they give for their price, the best first.</summary>
    static readonly CharacterGrowSetting.eGROWTH[] s_worth = [EQUIP, REINFORCE, SKILL, SOCKET, PET, PLATE, POTENTIAL, SPECIALIZATION, COSTUME];

    public RowPool<GrowthArea> m_grid = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.GuideGrowUp;

    public override void Initialize() => On<Message.GuideGetGrowUpInfo>(Show);

    public void Set(UIEmptyParam param)
    {
        m_grid.Fill([]);
        Ask();
    }

    /// <summary>Requests the character's data again after another window was open.</summary>
    public override void RefreshStack()
    {
        // If all windows close at once, this window is gone in the next frame. Without the delay, the server's response would then open the character page.
        After(0, Ask);
    }

    /// <summary>
    /// Requests the character's data, unless a request is pending: if the player closed this window between two responses, the second one would open the
    /// character page.
    /// </summary>
    static void Ask()
    {
        if (UnitManager.Instance?.PC?.p_UnitData is { } player && NetworkManager.Instance is { } network
            && !network.IsWaitingFor(Id_e.sa_zone_other_character_info2)) network.cq_zone_other_character_info(player.InstantID, 0);
    }

    /// <summary>Lists the areas when the character's data has arrived.</summary>
    void Show()
    {
        m_grid.Fill(GrowthArea.Of(DataManager.Instance.Access<CharacterInfo>(), myInfo: true).Where(area => area.Row?.Hurdle_list is { Count: > 0 })
            .OrderBy(area => area.Ratio >= 1).ThenBy(area => Array.IndexOf(s_worth, area.Area)));
        m_grid.ScrollToStart();
    }

    protected override void OnClose()
    {
        base.OnClose();
        UIManager.Instance?.Refresh(eUI_TYPE.QuestMainAsk);
    }
}
