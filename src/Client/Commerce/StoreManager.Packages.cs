using Ardo.Data;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Commerce;

// Offers that come by themselves.
public sealed partial class StoreManager
{
    /// <summary>Whoever has just arrived may be spoken to in the next moment.</summary>
    const float MOMENT = 1;

    /// <summary>Packages that were offered already; nobody wants to see them again at each gate.</summary>
    readonly HashSet<int> m_listOffered = [];

    /// <summary>
    /// Some quests lead to a package once their first aim is reached. Nowhere but outside and in town, and not while the player wants to see none.
    /// </summary>
    public static void ShowPackagePopup(Data.Quest.Element quest)
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        if (quest.MetaData is not { Store_shortcut: true, Objective_meta_id2: var product } || quest.StateCollect is not [{ } first, ..]
            || first.Count < first.ObjectCount
            || !world.IsFieldOrTown || world.ZoneMetaData?.Prologue == true || Store.IsHidingToday()
            || !Instance.m_listOffered.Add(product)) return;
        // Once is an offer, at each login it is a nuisance.
        string known = $"Offered {DataManager.Instance.Access<Data.Account>().CharacterDbID} {product}";
        if (Secrets.Get(known) is not null) return;
        Secrets.Set(known, "yes");
        float free = 0;
        WaitManager.Instance.OnRunWaitAction(nameof(ShowPackagePopup), [() => (free = IsFree() ? free + Clock.Delta : 0) > MOMENT],
            () => Offer(product), bReplace: true);
    }

    /// <summary>Only what is left for the player: he may have found it in the shop by himself.</summary>
    static void Offer(int product)
    {
        IDisposable? wait = null;
        wait = MessageManager.Instance?.Listen<Message.StoreUpdateList>(_ =>
        {
            wait?.Dispose();
            if (Store.GetProductByMetaId(product) is { IsValid: true, Limit: not 0 })
                UIManager.Instance?.Open<StorePackagePopupUI, StorePackagePopupUI.Param>(eUI_TYPE.StorePackagePopup, new(product, ""));
        });
        NetworkManager.Instance?.Unawaited(() => NetworkManager.Instance.cq_store_product_list((int)CategoryOf(product), false));
    }

    /// <summary>
    /// Nobody wants to be sold something in the middle of anything, before a great foe, while something breaks out, nor before he has heard what the
    /// story says.
    /// </summary>
    static bool IsFree() => GameManager.Instance is null or { p_LoadedState: GameManager.LOAD_STATE.LOAD_COMPLETE }
        && !QuestProcessor.IsBusy() && !QuestManager.Instance.GetQuestHandler.HasPendingDialog() && UnitManager.Instance?.PC?.p_UnitState.IsFishing() != true
        && UIManager.Instance?.IsOpenUI(eUI_TYPE.BossHp) != true && QuestManager.CurrentOutBreak is null;
}
