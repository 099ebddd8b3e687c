/*
 * Fills the result window in one call to Set. A reply with a known baby pet shows it in the slot
 * and returns early; any other reply shows the currency icon and the amount instead.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_msg_inventory;
using item_meta;
using money_meta;

namespace Ardo.Companions;

/// <summary>Shows the result of a mating: a baby pet, an item, currency or nothing.</summary>
public sealed class MatingPetSuccessUI : UIBase2D, IUIParam<MatingPetSuccessUI.Param>
{
    const int YOUNG = 54014, NOTHING = 54015, DIGS = 54016, PICKS = 54017;

    public Label m_lbName = null!, m_lbDesc = null!;
    public ItemSlotUI m_slot = null!;
    public Sprite m_sprMoney = null!;
    public Button m_btnCancel = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.MatingPetSuccess;

    public void Set(Param param)
    {
        // A reply without an item looks up id 0; a null row, whatever the cause, selects the
        // currency view.
        item_data? baby = MetaTable.Instance.Get<item_data>(param.ResultReward.Petbaby_item_info?.Item_meta_id ?? 0);
        m_slot.Node.Active = baby is not null;
        m_sprMoney.Active = baby is null;
        if (baby is not null)
        {
            item_data? own = ItemManager.GetItemMeta(PetManager.OwnPetDbId);
            m_slot.Set(baby.Meta_id, baby.Grade, 0, 1);
            m_lbName.Text = baby.ItemName;
            // The player's own pet, not the baby, picks the wording; a missing own pet gets the
            // same text as a cat.
            m_lbDesc.Text = LocalizeText.Translation(YOUNG, LocalizeText.Translation(own?.Item_type == ItemType_e.PetDog ? DIGS : PICKS));
            return;
        }
        // The currency type comes from the configuration; the reply gives the amount.
        money_type_e money = (money_type_e)ConfigManager.Instance.config.pet.petmatingcostType;
        string amount = UiFormat.Number(param.ResultReward.Interaction_reward_cost);
        m_sprMoney.SpriteName = GameDataFunc.GetMoneyImgName(money);
        m_lbName.Text = $"{amount} {GameDataFunc.GetMoneyLocalizeName(money)}";
        m_lbDesc.Text = LocalizeText.Translation(NOTHING, UiFormat.Amount(money, param.ResultReward.Interaction_reward_cost));
    }

    public readonly record struct Param(sn_pet_mating_result ResultReward);
}
