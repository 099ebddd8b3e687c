/*
 * Turns one piece of production into a name, a picture, a progress bar and a time text. Sea
 * fishing takes its name and pictures from the fishing point, while other work takes them from its
 * recipe. The time part is the same for both and is computed from the server's clock at each call,
 * so the countdown moves only because LifeConditionUI refreshes its list every second.
 */
using Ardo.Content;
using Ardo.Crafts;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_msg_inventory;
using item_meta;
using recipe_meta;
using seafishing_meta;

namespace Ardo.Progression;

/// <summary>Shows an item in production with its remaining time.</summary>
public sealed class LifeConditionItem : Row<making_item>
{
    const int READY = 21500, RIPE = 22301, MOST_FISH = 5;

    public ItemIcon m_ItemIcon = null!;
    public Label m_lbName = null!, m_lbTime = null!;
    public Bar m_pbDone = null!;

    /// <summary>The fish that the boat can catch with its bait.</summary>
    public RowPool<item_data> m_listFish = null!;

    protected override void Show(making_item work)
    {
        // Emptied first because only the sea fishing branch fills it; a row that showed a boat
        // before would otherwise keep its fish.
        m_listFish.Fill([]);
        if (work.Type == making_type_e.seafish)
        {
            // A boat is shown with the name of its destination and the picture of the fish that lives only there.
            seafishing_data? point = MetaTable.Instance.Get<seafishing_data>(work.Recipe_meta_id);
            m_lbName.Text = point?.Name ?? "";
            m_ItemIcon.Set(point is null ? null : SeaFishingPoint.SpecialtyOf(point));
            // The bait in the boat selects the reward entry of this fishing point. The result is 0
            // if the point is unknown or has no entry for that bait.
            int reward = point?.Sea_fish_bait_reward_infos?.Find(info => info.Bait_item_meta_id == work.Material_item_meta_id)?.Reward_meta_id ?? 0;
            // Duplicates are dropped before the limit is applied, so that a repeated fish doesn't
            // use up one of the five places.
            m_listFish.Fill(SeaFishingPoint.FishOf(reward).Select(fish => fish.Fish).Distinct().Take(MOST_FISH));
        }
        else if (MetaTable.Instance.Get<recipe_data>(work.Recipe_meta_id) is { } recipe)
        {
            MakingUI.RecipeData made = MakingUI.GetRecipeData(recipe, bNameWithCount: true);
            m_ItemIcon.SetTexture(made.Picture);
            m_ItemIcon.SetFrame(made.eGrade);
            m_lbName.Text = made.StrName;
        }
        // Becomes negative once the work is done, which the bar's clamp and the time text below
        // both allow for.
        double left = TimeSpan.FromTicks(work.Complete_time - TimeManager.ServerTicks).TotalSeconds;
        double whole = TimeSpan.FromTicks(work.Complete_time - work.Start_time).TotalSeconds;
        // With 100 seconds in all and 25 left, the bar stands at 0.75. Work without a duration
        // counts as done, which also avoids a division by zero.
        m_pbDone.Value = whole > 0 ? (float)Math.Clamp(1 - (left / whole), 0, 1) : 1;
        m_lbTime.Text = left > 0 ? MakingUI.GetStringTime(left, bViewUnderMinute: true)
            : LocalizeText.Translation(work.Type == making_type_e.farm ? RIPE : READY);
    }
}
