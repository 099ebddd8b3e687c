/*
 * Manages the player's single item slot and his boost gauge, and shows the effects of all racers'
 * items. UseItem and UseBooster send requests to the server; the slot is emptied in saUseItem,
 * once the use has been accepted. snUseItem then shows the throw or the effect, and
 * snUseItemResult the hit or miss. Slot changes and notices reach the board as messages, so
 * nothing here refers to the board itself.
 */
using Ardo.Combat;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_minigame;
using item_meta;
using racing_meta;
using unit_meta;

namespace Ardo.Content;

// Items and the boost gauge.
public sealed partial class RacingGameProcessor
{
    const int THROWN = 23503, HIT = 23504, MISSED = 23505, LOOK_OUT = 23506, SHIELD = 23507, CHARGED = 23508, GALLOPS = 23520, NOBODY_AHEAD = 23577;
    /// <summary>Emoticons that the attacker shows after a hit and after a miss.</summary>
    const int GLAD = 89140002, SORRY = 89140003;

    const string FOV = "tweenVehicleRideFovStart";

    readonly BoostGauge m_pBoostGauge = new();
    readonly Random m_random = new();

    /// <summary>
    /// Meta id of the item in the slot, 0 for none. UpdateTrigger reports item boxes to the server
    /// only while this is 0.
    /// </summary>
    int m_nItemMetaId;

    /// <summary>
    /// A missing table row gives an empty list, so InfoOf returns null and GetIconPath an empty
    /// string.
    /// </summary>
    static List<racing_item_info> Items => MetaTable.Instance.Get<racing_data>(Row?.Racing_item_info_meta_id ?? 0)?.Items ?? [];

    static racing_item_info? InfoOf(int item) => Items.Find(info => info.Item_meta_id == item);

    public static string GetIconPath(int itemMetaId) => InfoOf(itemMetaId)?.Icon_path ?? "";

    /// <summary>Puts an item into the player's slot; item 0 empties the slot. With <paramref name="gaugeup"/>, adds to the boost gauge instead.</summary>
    public void AcquireItem(int itemMetaId, bool gaugeup)
    {
        if (gaugeup)
        {
            m_pBoostGauge.FullChargeBoos(Config.boost.gaugeup_size);
            Play(Config.get_boost_item);
            return;
        }
        // After a reconnect the server sends the player's item again, which must not be announced twice.
        if (itemMetaId != 0 && itemMetaId == m_nItemMetaId) return;
        // Id 0 gets here even if the slot is already empty, so the board is refreshed then too.
        m_nItemMetaId = itemMetaId;
        MessageSender.Instance.RacingItemUpdate(itemMetaId);
        Play(InfoOf(itemMetaId)?.Get_sound);
    }

    /// <summary>Uses the player's item. Returns whether he had an item.</summary>
    public bool UseItem()
    {
        // Finish clears m_bStartGame, so items can't be used after the goal.
        if (!m_bStartGame || m_nItemMetaId == 0 || NetworkManager.Instance is not { } network) return false;
        if (MetaTable.Instance.Get<item_data>(m_nItemMetaId) is not { } item)
        {
            // An id without an item row could never be used and would keep the slot full, which
            // stops item boxes from being reported.
            AcquireItem(0, gaugeup: false);
            return false;
        }
        int self = m_pMyUserData?.GetInstancID ?? 0;
        switch (item.Extra_type)
        {
            // While the boost is running, the charge isn't requested and stays in the slot; the
            // player only gets a message. In other states this item takes the default branch.
            case Extra_Type_e.Race_boostCharge when BoostGauge.State == minigame_meta.RacingBoostStatusType_e.RacingBoostStatus_Ing:
                InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(GALLOPS));
                break;
            case Extra_Type_e.Race_missile:
                // Without a rank there is no position to draw a target from, so nothing is sent
                // and the item is kept.
                if (m_pMyUserData is not { Rank: > 0 } own) break;
                UpdateAllUserRemainDistance();
                // The client draws the target and sends it with the request. An item without an
                // entry in Items passes empty rates.
                network.cq_minigame_racing_use_item(RacingItemTarget.Draw(m_listUserData, own.Rank, InfoOf(m_nItemMetaId)?.Target_rate ?? [], m_random));
                break;
            default:
                // A boost charge and a shield name the player himself as target; the remaining
                // types send 0.
                network.cq_minigame_racing_use_item(item.Extra_type is Extra_Type_e.Race_boostCharge or Extra_Type_e.Race_shield ? self : 0);
                break;
        }
        return true;
    }

    public void UseBooster()
    {
        // Relies on the synced boost status, not on the estimated gauge, and changes nothing
        // locally.
        if (m_bStartGame && BoostGauge.IsUseBoostAble) NetworkManager.Instance?.cq_minigame_racing_use_boost();
    }

    public static void saUseBoost() => Play(Config.use_boost);

    /// <summary>Tells the player what his item does, and empties his slot. Called when the server has accepted the use of the item.</summary>
    public void saUseItem(int target)
    {
        if (MetaTable.Instance.Get<item_data>(m_nItemMetaId) is { } item)
        {
            string icon = GetIconPath(m_nItemMetaId);
            // Choosing the words also has an effect: the boost charge arm fills the gauge. A
            // charge of 30000 on a gauge of 50000 with a maximum of 100000 puts 30 into the text.
            string words = item.Extra_type switch
            {
                Extra_Type_e.Race_missile => Find(target) is { } other ? LocalizeText.Translation(THROWN, other.UnitName)
                    : LocalizeText.Translation(NOBODY_AHEAD),
                Extra_Type_e.Race_shield => LocalizeText.Translation(SHIELD, (int)RacingUserData.DurationOf(item.Extra_value)),
                Extra_Type_e.Race_boostCharge => LocalizeText.Translation(CHARGED, m_pBoostGauge.FullChargeBoos(item.Extra_value)),
                _ => "",
            };
            if (words != "") Tell(InGameNoticeUI.eNOTICE_TYPE.Racing_Default, words, icon);
            if (item.Extra_type != Extra_Type_e.Race_Trap) Play(InfoOf(m_nItemMetaId)?.Use_sound);
        }
        // Must come last, because the icon, words and sound above are looked up through
        // m_nItemMetaId.
        AcquireItem(0, gaugeup: false);
    }

    /// <summary>Shows that a racer has used an item, and warns the player if he is a target.</summary>
    public void snUseItem(sn_minigame_racing_use_item notice)
    {
        if (MetaTable.Instance.Get<item_data>(notice.Item_meta_id) is not { } item || Find(notice.User_instant_id) is not { } user) return;
        bool isOwn = UnitManager.Instance?.IsPc(notice.User_instant_id) == true;
        // Flour threatens everyone but its thrower, a missile just its target. If racer 2 of three
        // throws flour, 1 and 3 are warned; if he fires a missile at 3, only 3 is. After the
        // player's own finish he gets no warnings.
        bool isMeant = !m_bFinish
            && (item.Extra_type == Extra_Type_e.Race_blind
                ? !isOwn : item.Extra_type == Extra_Type_e.Race_missile && UnitManager.Instance?.IsPc(notice.Target_instant_id) == true);
        if (isMeant)
        {
            Tell(InGameNoticeUI.eNOTICE_TYPE.Racing_Warning, LocalizeText.Translation(LOOK_OUT, user.UnitName), GetIconPath(item.Meta_id));
            m_pMyUserData?.AttackWarning();
            Play(Config.missile_warning);
        }
        switch (item.Extra_type)
        {
            case Extra_Type_e.Race_missile:
                user.Throw(isFlour: false);
                // The target may be absent from the list; then the throw is still shown.
                Find(notice.Target_instant_id)?.IsTarget = true;
                break;
            case Extra_Type_e.Race_blind:
                user.Throw(isFlour: true);
                break;
            case Extra_Type_e.Race_shield:
                user.UseShieldItem(item.Extra_value);
                break;
            case Extra_Type_e.Race_boostCharge:
                user.UseBoostItem();
                break;
        }
    }

    /// <summary>Shows whether a thrown item has hit its target.</summary>
    public void snUseItemResult(sn_minigame_racing_use_item_result notice)
    {
        bool isFlour = MetaTable.Instance.Get<item_data>(notice.Item_meta_id)?.Extra_type == Extra_Type_e.Race_blind;
        // False for flour, which has no single target to name in a notice.
        bool own = !isFlour && UnitManager.Instance?.IsPc(notice.Attack_instant_id) == true;
        foreach (RacingUserData user in m_listUserData.Where(user =>
            isFlour ? user.GetInstancID != notice.Attack_instant_id : user.GetInstancID == notice.Target_instant_id))
            user.MissionResult(notice.Is_success, isFlour, static () => Play(Config.missile_hit));
        // Only the client of the missile's attacker continues, so the emoticon is requested once
        // and not by each racer's client.
        if (!own || Find(notice.Target_instant_id) is not { } target) return;
        NetworkManager.Instance?.cq_emoticon(notice.Is_success ? GLAD : SORRY);
        Tell(notice.Is_success ? InGameNoticeUI.eNOTICE_TYPE.Racing_Default : InGameNoticeUI.eNOTICE_TYPE.Racing_Fail,
            LocalizeText.Translation(notice.Is_success ? HIT : MISSED, target.UnitName), "");
    }

    /// <summary>Adapts the camera's field of view to the speed.</summary>
    public void ChangeCameraFov()
    {
        if (UnitManager.Instance?.PC?.p_UnitState.p_VehicleController is not { AniType: AniType_e.Run } || CameraHandler.Instance is not { } eye
            || BattleSetting.Instance is not { } feel) return;
        // The boost gauge can change the target value during a running animation. Stopping that
        // one first keeps two tweens from writing the field of view at once, and the new one
        // starts at the current value, so the view doesn't jump.
        Tween.Stop(this, FOV);
        Tween.Run(this, eye.FOV, feel.m_VehicleRideFov, feel.m_VehicleRideFovAniTimeStart, fov => CameraHandler.Instance?.FOV = fov, ease: EaseType.linear,
            delay: feel.m_VehicleRideFovDelayTime, name: FOV);
    }

    /// <summary>
    /// The race board subscribes to this message and opens the notice.
    /// </summary>
    static void Tell(InGameNoticeUI.eNOTICE_TYPE type, string words, string icon) => MessageSender.Instance.RacingNotice(type, words, icon);
}
