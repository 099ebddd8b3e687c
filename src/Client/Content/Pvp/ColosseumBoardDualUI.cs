using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_define;

namespace Ardo.Content;

/// <summary>The board of a duel, with the health of both players.</summary>
public sealed class ColosseumBoardDualUI : ColosseumBoardUI
{
    public ColosseumBoardDualUser m_PC = null!, m_OtherPC = null!;

    const int LOST_LINE = 21140;
    const float PATIENCE = 1;

    /// <summary>Seconds until the player is told that the opponent is missing.</summary>
    float m_fPatience = PATIENCE;

    /// <summary>Instance id of the opponent who is displayed. He may be replaced before the start if he doesn't appear.</summary>
    int m_nOther;

    static Matching Members => DataManager.Instance.Access<Matching>();

    /// <summary>The opponent: the only other unit in the zone.</summary>
    static UnitController? Other => UnitManager.Instance?.GetAllUnitList().Find(unit => !PvpUnits.IsPlayer(unit.p_UnitData.InstantID));

    public override eUI_TYPE GetUIType() => eUI_TYPE.ColosseumBoardDual;

    public override void Initialize()
    {
        base.Initialize();
        MessageSender.Instance.TopInfoEnableButtonn(false);
        m_PC.Node.Active = m_OtherPC.Node.Active = false;
        Repeat(0, UpdateHp);
    }

    public override void Destroy()
    {
        MessageSender.Instance.TopInfoEnableButtonn(true);
        base.Destroy();
    }

    void UpdateHp()
    {
        if (UnitManager.Instance?.PC is not { } player) return;
        if (Other is not { } other)
        {
            WaitForOther();
            return;
        }
        m_fPatience = PATIENCE;
        if (m_nOther != other.p_UnitData.InstantID) InitPlayerInfo(player.p_UnitData, other.p_UnitData);
        m_PC.UpdateHp((int)player.p_UnitData.Health, (int)player.p_UnitData.MaxHealth);
        m_OtherPC.UpdateHp((int)other.p_UnitData.Health, (int)other.p_UnitData.MaxHealth);
    }

    /// <summary>
    /// Tells the player that the opponent has lost the connection. An opponent who leaves on purpose loses the match at once, so this waits for a moment.
    /// </summary>
    void WaitForOther()
    {
        if (m_nOther == 0 || m_fPatience <= 0 || Match is not { IsOver: false, ProcessStep: Event_Zone_Step_e.Started }) return;
        m_fPatience -= Clock.RealDelta;
        if (m_fPatience <= 0) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(LOST_LINE, m_OtherPC.Name.Text));
    }

    void InitPlayerInfo(UnitData player, UnitData other)
    {
        m_nOther = other.InstantID;
        m_PC.SetInfo(player.InstantID, InfoOf(player));
        m_OtherPC.SetInfo(other.InstantID, InfoOf(other));
    }

    /// <summary>Returns the player data that the server sent before the match. If there is none, creates it from the unit.</summary>
    static match_member_info InfoOf(UnitData unit) =>
        ((match_member_info?[])[Members.GetColossumBlueMember(0), Members.GetColossumRedMember(0)]).FirstOrDefault(member => member?.Pc_db_id == unit.PcDbId)
        ?? new() { Name = unit.UnitName, Level = unit.Level, Character_meta_id = unit.UnitMetaData.Unit_ex_meta_id };
}
