using Ardo.Data;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Commerce;

// Package offers that open by themselves.
public sealed partial class StoreManager
{
    /// <summary>Seconds for which the player must be idle before an offer opens, because a dialogue may start right after he enters a zone.</summary>
    const float MOMENT = 1;

    /// <summary>Packages that were offered in this session, so that they aren't offered again at each change of zone.</summary>
    readonly HashSet<int> m_listOffered = [];

    /// <summary>
    /// Offers a package when the first objective of certain quests is complete. Offers appear only in fields and towns, and not if the player has hidden them
    /// for today.
    /// </summary>
    public static void ShowPackagePopup(Data.Quest.Element quest)
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        if (quest.MetaData is not { Store_shortcut: true, Objective_meta_id2: var product } || quest.StateCollect is not [{ } first, ..]
            || first.Count < first.ObjectCount
            || !world.IsFieldOrTown || world.ZoneMetaData?.Prologue == true || Store.IsHidingToday()
            || !Instance.m_listOffered.Add(product)) return;
        // Each character gets an offer only once, also after a new login.
        string known = $"Offered {DataManager.Instance.Access<Data.Account>().CharacterDbID} {product}";
        if (Secrets.Get(known) is not null) return;
        Secrets.Set(known, "yes");
        float free = 0;
        WaitManager.Instance.OnRunWaitAction(nameof(ShowPackagePopup), [() => (free = IsFree() ? free + Clock.Delta : 0) > MOMENT],
            () => Offer(product), bReplace: true);
    }

    /// <summary>Opens the offer, unless the player has already bought the package.</summary>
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

    /// <summary>Returns whether the player can be interrupted: not during loading, dialogues, fishing, fights or an outbreak quest.</summary>
    static bool IsFree() => !QuestProcessor.IsBusy() && !QuestManager.Instance.GetQuestHandler.HasPendingDialog() && QuestManager.CurrentOutBreak is null
        && UnitManager.Instance?.PC?.p_UnitState.IsFishing() != true && UIManager.Instance?.IsOpenUI(eUI_TYPE.BossHp) != true;
}
