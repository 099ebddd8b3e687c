/*
 * Proposes to friends, answers proposals, ends couples, and checks that both partners and the
 * client agree about it. Prepare hands out proposal items, TakeLetter collects what came by mail,
 * and a reply needs a love letter from the character's items. The client's view, m_couple, is set
 * by Enter and replaced by each sn_couple_modify that carries an Info; Compare holds it against
 * the game's Couple state.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Social;
using Ardo.Realm.World;
using ardo_define;
using ardo_msg_area;
using ardo_msg_define;
using ardo_msg_mail;
using ardo_msg_social;
using item_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>Proposals and couples.</summary>
sealed class CoupleScreen(RandomPlayer player) : ScreenPart(player)
{
    couple_info? m_couple;

    public override IEnumerable<Deed> Deeds =>
    [
        new(2, () => new cq_couple_ask_out { Itemdbid = ItemOf(ItemType_e.propose_set), Target_pc_db_id = Log.Pick(FriendIds) }),
        new(3, TakeLetter),
        new(3, () => new cq_couple_reply_ask_out { Itemdbid = ItemOf(ItemType_e.love_letter), Is_apply = !Log.OneIn(4) }),
        new(1, () => new cq_couple_reward()),
        new(1, () => Log.OneIn(3) ? new cq_couple_farewell() : null),
    ];

    /// <summary>
    /// Copied to an array inside Read, so the pick afterwards does not touch the live list.
    /// </summary>
    long[] FriendIds => Play.Game.Read(() => Player.Character.Get<FriendList>().Friends.ToArray());

    /// <summary>
    /// Gives 20 of the first propose_set in the table; First throws if the data has none.
    /// </summary>
    public override void Prepare(Character character) => Play.Game.Inventory.Give(character, Play.Game.Data.Rows<item_data>().Values
        .First(item => item.Item_type == ItemType_e.propose_set).Meta_id, 20);

    public override void Enter(CharacterInfo2 self) => m_couple = self.Couple_info;

    public override void Take(Record message)
    {
        if (message is sn_couple_modify { Info: { } info })
            m_couple = info;
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar)
    {
        Couple real = character.Get<Couple>();
        // The partner is looked up only when there is a relation. The second fact then demands
        // that the partner's record has the same state and names this character, and the third
        // that the two are friends.
        Couple? other = real.State == propose_state.none ? null : Play.Game.Accounts.FindCharacter(real.Partner)?.Get<Couple>();
        return
        [
            new("couple", TextOf(m_couple?.Couple_state ?? 0, m_couple?.Couple_pc_db_id ?? 0), TextOf(real.State, real.Partner)),
            new("partner", TextOf(real.State, character.Id), TextOf(other?.State ?? 0, other?.Partner ?? 0)),
            new("couple without friendship", false, real.State != propose_state.none && !Friends.AreFriends(character, real.Partner)),
        ];
    }

    /// <summary>
    /// The id is left out for none, so a leftover partner id makes no difference.
    /// </summary>
    static string TextOf(propose_state state, long other) => state == propose_state.none ? "alone" : $"{state} with {other}";

    /// <summary>
    /// Reads the character's real items, not the shown bag; 0 if it has none of this type.
    /// </summary>
    long ItemOf(ItemType_e type) =>
        Play.Game.Read(() => Player.Character.Items.Find(item => Play.Game.Data.Find<item_data>(item.MetaId)?.Item_type == type)?.Id ?? 0);

    cq_mail_reward? TakeLetter()
    {
        Letter[] letters = Play.Game.Read(() => Player.Character.Get<Inbox>().Letters.ToArray());
        // An empty mailbox gives no request.
        return Log.Pick(letters) is { } letter ? new() { Box_type = letter.Box, Reward_mail_infos = [new() { Mail_id = letter.Id }] } : null;
    }
}
