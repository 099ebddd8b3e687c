using ardo_msg_inventory;
using Ardo.Data;
using recipe_meta;

namespace Ardo.Crafts;

/// <summary>A production slot of the workshop and the item that is being made in it; <c>Item</c> is null for an empty or locked slot.</summary>
public sealed record MakeItemInfo(int Index, making_item? Item, MakingInTheMake.eIN_THE_MAKE_STATE eStateCondition)
{
    public recipe_data? Recipe => MetaTable.Instance.Get<recipe_data>(Item?.Recipe_meta_id ?? 0);

    public string Name => Recipe is { } recipe ? MakingUI.GetRecipeData(recipe, bNameWithCount: false).StrName : "";

    public double SecondsLeft => Item is null ? 0 : TimeSpan.FromTicks(Item.Complete_time - TimeManager.ServerTicks).TotalSeconds;

    /// <summary>Progress from 0 to 1.</summary>
    public float Done => Item is null ? 0
        : Math.Clamp((float)(1 - (SecondsLeft / Math.Max(1, TimeSpan.FromTicks(Item.Complete_time - Item.Start_time).TotalSeconds))), 0, 1);
}
