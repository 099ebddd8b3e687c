/*
 * Looks up the evolution data of a baby pet by its DB id and fills the window with the possible
 * outcomes and the cost. Set keeps the id, and OnRequest sends it to the server once the player
 * agrees.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Companions;

/// <summary>Asks whether to evolve a baby pet.</summary>
public sealed class PetEvolveUI : UIBase2D, IUIParam<PetEvolveUI.Param>
{
    const int DESC = 54067;

    public Button m_btnRequest = null!, m_btnCancel = null!;
    public Label m_lbEvolveCost = null!, m_lbEvolveDesc = null!;
    public BabyExpectedEvolution m_evolveList = null!;

    long m_lDbID;

    public override eUI_TYPE GetUIType() => eUI_TYPE.PetEvolove;

    public void Set(Param param)
    {
        m_lDbID = param.DBID;
        // An item without a baby pet row closes the window at once, before any text is filled in.
        if (BabyPetPage.RowOf(ItemManager.GetItemMeta(m_lDbID)) is not { } row)
        {
            SelfClose();
            return;
        }
        m_evolveList.SetEvovleList(row.Upgrade_pet_lists ?? []);
        m_lbEvolveDesc.Text = LocalizeText.Translation(DESC, row.Upgrade_cost_count);
        m_lbEvolveCost.Text = $"x{row.Upgrade_cost_count}";
    }

    [Bound]
    void OnRequest()
    {
        SelfClose();
        NetworkManager.Instance?.cq_pet_upgrade(m_lDbID);
    }

    public readonly record struct Param(long DBID);
}
