/*
 * Shows one crop: its recipe leads to the icon and the seed's name, and the server clock gives the
 * time left. Show works everything out again on each call, so refreshing the row moves the
 * countdown on.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_msg_inventory;
using item_meta;
using recipe_meta;

namespace Ardo.Crafts;

/// <summary>A farm bed in the list, with its crop and remaining time.</summary>
public sealed class FarmConditionItem : Row<making_item>
{
    const int RIPE = 22301;

    public ItemIcon m_ItemIcon = null!;
    public Label m_lbName = null!;
    public Label m_lbTime = null!;

    /// <summary>Separates the row from the next one.</summary>
    public Node m_objLine = null!;

    protected override void Show(making_item crop)
    {
        recipe_data? recipe = MetaTable.Instance.Get<recipe_data>(crop.Recipe_meta_id);
        // The recipe's first needed item counts as the seed; 0 means that there is no recipe or no
        // such item.
        int seed = recipe?.Need_item_list?.FirstOrDefault()?.Item_meta_id ?? 0;
        item_data? item = MetaTable.Instance.Get<item_data>(seed);
        m_ItemIcon.Set(MetaTable.Instance.Get<item_data>(recipe?.Complete_item_meta_id ?? 0) ?? item);
        m_lbName.Text = item?.ItemName ?? (seed != 0 ? $"item meta id : {seed}" : $"recipe meta id : {crop.Recipe_meta_id}");
        m_objLine.Active = !IsLast;
        // Both values are ticks, so a difference of 50,000,000 gives 5 seconds. Zero or less shows
        // the ripe text instead of a clock.
        double left = TimeSpan.FromTicks(crop.Complete_time - TimeManager.ServerTicks).TotalSeconds;
        m_lbTime.Text = left <= 0 ? LocalizeText.Translation(RIPE) : UiFormat.RemainingClock(TimeSpan.FromSeconds(left));
    }
}
