/*
 * Pairs the slots by position with the foods in the configuration; Zip stops at the shorter list,
 * so surplus slots or foods are ignored. Initialize sets icons and click handlers, then calls
 * UpdateCount, which can be repeated alone when the stock changes.
 */
using Ardo.Data;
using Ardo.Items;
using item_meta;

namespace Ardo.Companions;

/// <summary>A bar with the usual kinds of food, each with the player's stock. A click feeds the selected pet.</summary>
public sealed class PetEat : Component
{
    public List<EatSlot> m_EatSlotList = [];

    Action<long> m_onSelectFood = static _ => { };

    static List<ConfigManager.PetFood> Foods => ConfigManager.Instance.config.pet.pet_feed;

    public void Initialize(Action<long> onSelectFood)
    {
        m_onSelectFood = onSelectFood;
        foreach ((EatSlot slot, ConfigManager.PetFood food) in m_EatSlotList.Zip(Foods))
        {
            slot.m_texture.mainTexture = ItemManager.GetIconTexture(MetaTable.Instance.Get<item_data>(food.item_meta_id));
            // The DB id is looked up at the click, not here, so it fits the stock at that moment.
            // Each call of Initialize adds another handler.
            slot.m_btnClick.Clicked.Add(() => m_onSelectFood(ItemManager.GetItemDbID(food.item_meta_id)));
        }
        UpdateCount();
    }

    public void UpdateCount()
    {
        foreach ((EatSlot slot, ConfigManager.PetFood food) in m_EatSlotList.Zip(Foods))
        {
            int count = ItemManager.GetItemTotalCount(food.item_meta_id);
            slot.m_lbCount.Text = $"{count}";
            slot.m_btnClick.DisabledReason = count > 0 ? "" : LocalizeText.Translation(NONE);
        }
    }

    const int NONE = 77020;

    public sealed class EatSlot
    {
        public Button m_btnClick = null!;
        public Label m_lbCount = null!;
        public TextureWidget m_texture = null!;
    }
}
