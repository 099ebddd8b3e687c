/*
 * Requests the players at the tapped place by their ids and, when OnRefresh runs, hands them in
 * order to the buttons in m_arrChoiceItem. Picking one closes this window, since the buttons get
 * SelfClose as their callback.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Social;

/// <summary>Asks which player is meant if several stand at the tapped place.</summary>
public sealed class UserChoiceMultiUI : UIBase2D, IUIParam<UserChoiceMultiParam>
{
    public List<UserChoiceMultiButton> m_arrChoiceItem = [];
    public Button m_objBack = null!;
    public Grid m_grid = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.UserChoiceMulti;

    public override void Initialize()
    {
        foreach (UserChoiceMultiButton button in m_arrChoiceItem) button.Initialize(SelfClose);
    }

    public void Set(UserChoiceMultiParam param)
    {
        foreach (UserChoiceMultiButton button in m_arrChoiceItem) button.Node.Active = false;
        NetworkManager.Instance?.cq_simple_pc_info(param.listInstantId);
    }

    protected override void OnRefresh()
    {
        base.OnRefresh();
        int[] players = [.. DataManager.Instance.Access<CharacterInfo>().GetSimplePCInfoIter().Select(info => info.Unit_instant_id)];
        if (players.Length == 0) SelfClose();
        // With 5 buttons and 2 players, the buttons at 2 to 4 get id 0, so that they find no unit
        // and hide. Players beyond the last button are left out.
        for (int i = 0; i < m_arrChoiceItem.Count; i++) m_arrChoiceItem[i].Set(i < players.Length ? players[i] : 0);
        m_grid.Reposition();
    }
}
