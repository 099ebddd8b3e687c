/*
 * Applies the server's answers about transcendence, capsules and potentials to the client's data,
 * then tells the windows through MessageSender. Item answers go to ItemManager.ExecuteEvent and
 * potential levels into the player's unit data. The data is updated before the message is sent, so
 * listeners that redraw on the message read the new values.
 */
using ardo_define;
using ardo_msg_area;
using ardo_msg_inventory;
using Ardo.Badges;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Items;

/// <summary>Handles the server's responses when equipment is enhanced.</summary>
sealed class SmeltingReceiver : FeatureReceiver
{
    void sa_item_transcend(sa_item_transcend answer)
    {
        if (answer.Result_item is { } item) ItemManager.ExecuteEvent(item.Item_db_id, new Item.TranscendParam(item));
        // The number of failures is sent first, because the result window shows it.
        MessageSender.Instance.SmeltingTranscendenceFailCount(answer.Transcend_fail_num);
        MessageSender.Instance.SmeltingTranscendence();
    }

    void sa_transcend_capsule_make(sa_transcend_capsule_make answer)
    {
        MessageSender.Instance.SmeltingTranscendendCapsuleMake();
        UIManager.Instance?.Refresh(eUI_TYPE.ItemMakeCapsule);
    }

    void sa_transcend_fail_num(sa_transcend_fail_num answer) => MessageSender.Instance.SmeltingTranscendenceFailCount(answer.Transcend_fail_num);

    void sa_item_transcend_relocate(sa_item_transcend_relocate answer)
    {
        // An answer without a list counts as empty, so the message below is still sent.
        foreach (ItemInfo item in answer.ResultItems ?? []) ItemManager.ExecuteEvent(item.Item_db_id, new Item.TranscendParam(item));
        MessageSender.Instance.SmeltingTranscendenceSuccessive();
    }

    void sa_potential_up(sa_potential_up answer)
    {
        if (UnitManager.Instance?.PC?.p_UnitData is not { } own) return;
        // The old level must be read before SetPotentialInfo replaces it, because the message
        // carries both levels. A potential without stored info counts as level 1.
        int before = own.GetPotentialInfo(answer.Potential_meta_id)?.Level ?? 1;
        own.SetPotentialInfo(new() { Potential_meta_id = answer.Potential_meta_id, Level = answer.Level });
        BadgeManager.Instance.UpdateBadge(eBadgeType.PotentialItem);
        MessageSender.Instance.SkillPotentialLevelUp(answer.Potential_meta_id, answer.Level, before);
    }
}
