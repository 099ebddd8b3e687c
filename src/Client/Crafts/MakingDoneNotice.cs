using ardo_msg_inventory;
using Ardo.Badges;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using recipe_meta;

namespace Ardo.Crafts;

/// <summary>Shows a notice when an item in the workshop is finished while the workshop window is closed.</summary>
public sealed class MakingDoneNotice : Component
{
    const float LOOK = 1;
    const int DONE = 79082;

    readonly HashSet<long> m_told = [];

    static Making Workshop => DataManager.Instance.Access<Making>();

    protected override void OnCreated()
    {
        // This component is created again in each zone. Items that were finished before the last check have been announced already, but not those that were
        // finished while the zone was loading.
        if (Workshop.Watched == 0) Workshop.Watched = TimeManager.ServerTicks;
        m_told.UnionWith(Workshop.ListMaking.Where(order => Making.IsMaking(order) && order.Complete_time <= Workshop.Watched).Select(order => order.Db_id));
        Every(LOOK, Look);
    }

    void Look()
    {
        foreach (making_item order in Workshop.ListMaking)
        {
            if (!Making.CheckSuccess(order) || !m_told.Add(order.Db_id)) continue;
            BadgeManager.Instance.UpdateBadge(eBadgeType.SmithyStateItem);
            // The open workshop window shows the finished item itself, so no notice is needed.
            if (UIManager.Instance?.IsOpenUI(eUI_TYPE.Making) != true && MetaTable.Instance.Get<recipe_data>(order.Recipe_meta_id) is { } recipe)
                InGameNoticeUI.ShowNotice(new()
                {
                    NoticeType = InGameNoticeUI.eNOTICE_TYPE.Game,
                    Notice1 = LocalizeText.Translation(DONE, MakingUI.GetRecipeData(recipe, bNameWithCount: true).StrName),
                });
        }
        long since = Workshop.Watched;
        Workshop.Watched = TimeManager.ServerTicks;
        Renew(making_type_e.making, Workshop.ListMaking, since);
        Renew(making_type_e.farm, DataManager.Instance.Access<Farm>().ListMakingFarm ?? [], since);
        Renew(making_type_e.seafish, Workshop.ListSeaFishing, since);
    }

    /// <summary>Requests a list again each time one of its entries is finished.</summary>
    static void Renew(making_type_e type, IReadOnlyList<making_item> orders, long since)
    {
        if (orders.Any(order => order.Complete_time > since && Making.CheckSuccess(order))) NetworkManager.Instance?.cq_making_list(type);
    }
}
