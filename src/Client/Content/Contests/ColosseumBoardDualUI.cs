/*
 * Shows the health of both fighters of a duel. Initialize hides both panels and starts UpdateHp as
 * a repeated call, which reads health from the units themselves. Who they are comes from the
 * Matching data, which InitPlayerInfo hands to the panels once.
 */
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_define;

namespace Ardo.Content;

/// <summary>One against one: both with their health.</summary>
public sealed class ColosseumBoardDualUI : ColosseumBoardUI
{
    public ColosseumBoardDualUser m_PC = null!, m_OtherPC = null!;

    bool m_bInit;

    static Matching Members => DataManager.Instance.Access<Matching>();

    /// <summary>Everybody who isn't the player is the other one.</summary>
    static UnitController? Other => UnitManager.Instance?.GetAllUnitList().Find(unit => !Duellist.IsPlayer(unit.p_UnitData.InstantID));

    public override eUI_TYPE GetUIType() => eUI_TYPE.ColosseumBoardDual;

    public override void Initialize()
    {
        base.Initialize();
        // Destroy reverses this call, so the two have to stay paired.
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
        // While either unit is missing, the panels keep their last values.
        if (UnitManager.Instance?.PC is not { } player || Other is not { } other) return;
        if (!m_bInit) InitPlayerInfo(player.p_UnitData);
        m_PC.UpdateHp((int)player.p_UnitData.Health, (int)player.p_UnitData.MaxHealth);
        m_OtherPC.UpdateHp((int)other.p_UnitData.Health, (int)other.p_UnitData.MaxHealth);
    }

    /// <summary>
    /// Compares the player's team with that of the first red member; any other team counts as blue.
    /// If a member is still missing, m_bInit stays false and the next UpdateHp tries again.
    /// </summary>
    void InitPlayerInfo(UnitData player)
    {
        (match_member_info? blue, match_member_info? red) = (Members.GetColossumBlueMember(0), Members.GetColossumRedMember(0));
        if (blue is null || red is null) return;
        bool isRed = player.TeamId.Value == red.Team_id;
        m_PC.SetInfo(isRed ? red : blue);
        m_OtherPC.SetInfo(isRed ? blue : red);
        m_bInit = true;
    }
}
