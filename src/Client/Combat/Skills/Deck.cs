/*
 * Shows whether one skill deck is selected or locked, and turns a click into a request to the
 * server. Initialize comes first, because the state checks need its index. A click changes nothing
 * on the button itself, so UpdateState has to run again after the player's values change.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using money_meta;

namespace Ardo.Combat;

/// <summary>The button of one skill deck: selects the deck, or offers to unlock it.</summary>
public sealed class Deck
{
    const int OPEN = 21226, OPEN_MORE = 21227;

    public Label m_lbNum = null!;
    public Node m_objLock = null!, m_objSelect = null!;
    public Button m_btnSelect = null!;

    int m_index;

    static int OpenDecks => DataManager.Instance.Player?[SyncVar.PC_SKILL_OPEN_DECK] ?? 0;

    bool IsSelected => m_index == DataManager.Instance.Player?[SyncVar.PC_SKILL_CURRENT_DECK];

    /// <summary>
    /// Deck n uses bit n - 1, so indices start at 1: with a mask of 5, decks 1 and 3 are open and
    /// deck 2 is locked. Without a player the mask is 0.
    /// </summary>
    bool IsLocked => (OpenDecks & (1 << (m_index - 1))) == 0;

    public void Initialize(int index)
    {
        m_index = index;
        m_lbNum.Text = ItemManager.GetStrTier(index);
        m_btnSelect.Clicked.Add(OnClick);
        UpdateState();
    }

    public void UpdateState() => (m_objSelect.Active, m_objLock.Active) = (IsSelected, IsLocked);

    void OnClick()
    {
        if (IsLocked) OnClickUnlock();
        else if (!IsSelected) NetworkManager.Instance?.cq_skill_deck_slot_change(m_index);
    }

    void OnClickUnlock()
    {
        ConfigManager.Config config = ConfigManager.Instance.config;
        // The price follows the number of open decks, not the deck clicked: with a mask of 1, deck
        // 3 costs Skill_preset_price_2.
        int price = BitOperations.PopCount((uint)Math.Max(0, OpenDecks)) switch { 1 => config.Skill_preset_price_2, 2 => config.Skill_preset_price_3, _ => 0 };
        if (!InventoryManager.CheckPriceAndShowMessage(money_type_e.diamond, price)) return;
        UIManager.Instance?.Open<MoneyMsgBoxUI, MoneyMsgBoxUI.MoneyMsgBoxParam>(eUI_TYPE.MoneyMsgBox, new MoneyMsgBoxUI.MoneyMsgBoxMoneyParam(
            LocalizeText.Translation(OPEN), LocalizeText.Translation(OPEN_MORE), money_type_e.diamond, price,
            () => NetworkManager.Instance?.cq_skill_deck_slot_open(m_index)));
    }
}
