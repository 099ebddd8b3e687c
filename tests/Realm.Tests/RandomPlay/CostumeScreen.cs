/*
 * Wears, draws, buys, dismantles and extracts costumes, and checks the client's picture of them
 * against the character's CostumeState. Begin requests the collections and the owned costumes,
 * Enter takes over what is worn, and Take then applies answers and notices to the fields that
 * Compare reads. An extraction offer in m_offer switches Deeds to another set of choices until it
 * is decided or refused. Decide stores its choice in m_keeps, which Take needs once the answer
 * arrives.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Costumes;
using Ardo.Realm.World;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_define;
using ardo_msg_inventory;
using costume_meta;
using costumegacha_meta;
using costumeCollection_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>Costumes: wearing, drawing, dismantling and buying them, and extracting their abilities.</summary>
sealed class CostumeScreen(RandomPlayer player) : ScreenPart(player)
{
    /// <summary>
    /// Costume id to the number owned. Add drops entries that fall below 1, so a key here means
    /// that at least one is owned.
    /// </summary>
    readonly Dictionary<int, int> m_owned = [];
    HashSet<int> m_rewarded = [];
    /// <summary>
    /// Equipment slot to costume id.
    /// </summary>
    Dictionary<int, int> m_worn = [];
    /// <summary>
    /// The extraction waiting for a decision; null when there is none.
    /// </summary>
    costume_extraction_decide_info? m_offer;
    /// <summary>
    /// What Decide last asked for. Take reads it on the answer to tell whether the extracted
    /// costume is used up.
    /// </summary>
    bool m_keeps;

    /// <summary>While the player can choose an extracted ability, the client allows nothing else here.</summary>
    public override IEnumerable<Deed> Deeds => m_offer is { } offer ?
    [
        new(20, Decide),
        new(5, () => new cq_costume_extraction { Costume_meta_id = offer.Extraction_costume_meta_id }),
    ] :
    [
        new(4, Wear),
        new(2, () => new cq_costumegacha_summon { Costumegacha_meta_id = Gacha, Summon_type = (costumegacha_summon_type_e)Log.Random.Next(1, 3) }),
        new(1, () => new cq_costumegacha_reward { Costumegacha_meta_id = Gacha }),
        new(2, () => new cq_costumegacha_disassemble { Disassemble_costumes = new() { [Own] = 1 } }),
        new(1, () => new cq_costumegacha_buy { Costumes = [Log.Pick(Play.Game.Data.Rows<costume_data>().Keys.Order())] }),
        new(2, () => new cq_costume_extraction { Costume_meta_id = Own }),
        new(1, () => new cq_costume_chair_sit { Costume_chair_meta_id = m_worn.GetValueOrDefault((int)costume_equip_index_e.COSTUME_CHAIR_INDEX) }),
        new(1, () => new cq_collection_recv_reward { Collection_meta_id = Log.Pick(Play.Game.Data.Rows<costumeCollection_data>().Keys.Order()) }),
    ];

    /// <summary>
    /// Sorting the keys keeps the pick independent of the dictionary's order.
    /// </summary>
    int Own => Log.Pick(m_owned.Keys.Order());

    int Gacha => Log.Pick(Play.Game.Data.Rows<costumegacha_data>().Keys.Order());

    public override void Begin()
    {
        Player.Send(new cq_collection_list());
        Player.Send(new cq_costume_list());
    }

    public override void Enter(CharacterInfo2 self) => m_worn = self.Equip_costume.Costume_equips;

    public override void Take(Record message)
    {
        switch (message)
        {
            case sa_costume_list list:
                // The list is complete, so old counts must go first; otherwise a second list would
                // double them.
                m_owned.Clear();
                foreach ((int costume, int count) in list.Costumes)
                    Add(costume, count);
                break;
            case sn_costume_add added:
                added.Add_costume_meta_ids.ForEach(costume => Add(costume, 1));
                break;
            case sa_costumegacha_summon answer:
                answer.Costumes.ForEach(costume => Add(costume, 1));
                break;
            case sa_costumegacha_reward answer:
                answer.Costumes.ForEach(costume => Add(costume, 1));
                break;
            case sa_costumegacha_buy answer:
                answer.Costumes.ForEach(costume => Add(costume, 1));
                break;
            case sa_costumegacha_disassemble answer:
                // Counts are subtracted: dismantling 1 of 3 leaves 2.
                foreach ((int costume, int count) in answer.Disassemble_costumes)
                    Add(costume, -count);
                break;
            case sa_costume_equip answer:
                m_worn = answer.Equip_info.Costume_equips;
                break;
            case sn_costume_extraction offer:
                m_offer = offer.Info;
                break;
            case sa_costume_extraction_decide when m_offer is { } offer:
                // The costume is lost only when the ability is kept; turning the offer down leaves
                // the count alone.
                if (m_keeps)
                    Add(offer.Extraction_costume_meta_id, -1);
                m_offer = null;
                break;
            case sa_collection_list list:
                // The list starts afresh, while sn_collection_update below adds to what is known.
                m_rewarded = [];
                Reward(list.Collections);
                break;
            case sn_collection_update update:
                Reward(update.Collections);
                break;
        }
    }

    public override void Refused(Id_e answer, result_code.ResultCode_e reason)
    {
        // Other refusals change nothing here. A refused decision ends the offer, which brings back
        // the usual deeds, and a fresh list of costumes is requested in case the counts have
        // moved.
        if (answer != Id_e.sa_costume_extraction_decide)
            return;
        m_offer = null;
        Player.Send(new cq_costume_list());
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar)
    {
        CostumeState costumes = character.Get<CostumeState>();
        return
        [
            new("costumes", Fact.Set(m_owned), Fact.Set(costumes.Owned)),
            new("worn costumes", Fact.Set(m_worn), Fact.Set(costumes.Worn)),
            new("collections", Fact.Set(m_rewarded), Fact.Set(costumes.Collected)),
            // The client notices that an offer has expired when the player accepts it.
            new("extraction", costumes.Offer is null ? null : m_offer?.Extraction_costume_meta_id, costumes.Offer?.Costume),
        ];
    }

    void Add(int costume, int count)
    {
        // Works for gains and losses: 2 with -1 stores 1, while 1 with -1 stores 0 and then
        // removes the key. Without the removal, leftover zeros would differ from the game's list.
        if ((m_owned[costume] = m_owned.GetValueOrDefault(costume) + count) < 1)
            m_owned.Remove(costume);
    }

    /// <summary>
    /// Adds the collections whose reward was received; the others are passed over, not removed.
    /// </summary>
    void Reward(List<collection_info> collections) => m_rewarded.UnionWith(collections.Where(one => one.Is_recv_reward).Select(one => one.Collection_meta_id));

    /// <summary>Puts a costume on, or takes it off. Costumes that it covers are taken off.</summary>
    cq_costume_equip? Wear()
    {
        if (Play.Game.Data.Find<costume_data>(Own) is not { } row)
            return null;
        // A copy, because m_worn may change only when the game confirms with sa_costume_equip.
        Dictionary<int, int> wish = new(m_worn);
        int slot = (int)CostumeSlots.SlotOf(row, Player.Character, Play.Game.Data);
        // Remove empties the slot and tells what was in it. If slot 3 held costume 7 and 7 was
        // picked, it stays off. If it held 5, or nothing, the covered slots are cleared and 7 goes
        // into slot 3.
        if (!wish.Remove(slot, out int worn) || worn != row.Meta_id)
        {
            foreach (costume_equip_index_e covered in CostumeSlots.Covered(row.Type))
                wish.Remove((int)covered);
            wish[slot] = row.Meta_id;
        }
        return new() { Equip_info = new() { Costume_equips = wish, Disabled_helmet = Log.OneIn(5), Disabled_all_costume = Log.OneIn(5) } };
    }

    cq_costume_extraction_decide Decide()
    {
        // No is the index of the chosen ability: with three on offer it is 0, 1 or 2, and -1 goes
        // with a refusal. m_offer is set here because Deeds lists this deed only during an offer.
        m_keeps = Log.OneIn(2);
        return new() { Decide = m_keeps, No = m_keeps ? Log.Random.Next(m_offer!.Extraction_abilitys.Count) : -1 };
    }
}
