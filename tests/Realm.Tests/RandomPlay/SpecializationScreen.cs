/*
 * Follows a character's specialization as the client sees it, and makes requests to enhance it and
 * to spend its points. Prepare picks a level and the points for it, Enter asks for the present
 * state, and Take stores the answers in m_info and m_levels. Compare sets both against the realm's
 * SpecializationState, and also checks that the points add up.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Progression;
using Ardo.Realm.Rules;
using Ardo.Realm.World;
using ardo_define;
using ardo_msg_area;
using ardo_msg_specialization;
using money_meta;
using specializationallocate_meta;
using specializationenhance_meta;
using specializationmaterial_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The specialization level, the materials for the next one, and the points that the player spends on stats.</summary>
sealed class SpecializationScreen(RandomPlayer player) : ScreenPart(player)
{
    /// <summary>
    /// Level by path id. A path that the realm hasn't reported has no entry, and Allocate counts it
    /// as level 1.
    /// </summary>
    readonly Dictionary<int, int> m_levels = [];
    /// <summary>
    /// Null until the first answer. Enhance then looks for no materials, and Compare shows an empty
    /// text.
    /// </summary>
    SpecializationEnhanceInfo? m_info;

    public override IEnumerable<Deed> Deeds =>
    [
        new(6, Enhance),
        new(1, () => new cq_specialization_enhance_material_refresh()),
        new(5, Allocate),
        new(1, () => new cq_specialization_allocate_reset()),
    ];

    GameData Data => Play.Game.Data;

    /// <summary>Gives the character any specialization that its level allows, with just the points of that.</summary>
    public override void Prepare(Character character)
    {
        SpecializationState own = character.Get<SpecializationState>();
        // This reads the character's level, which SkillScreen's Prepare sets, so that one has to
        // run first. The choice falls back to 1 if no row fits.
        own.Light = Log.Pick(Data.Rows<specializationenhance_data>().Values.Where(row => row.Need_user_level <= character.Level)
            .Select(row => row.Enhance_level).Order().DefaultIfEmpty(1));
        // Paying all that the character holds brings the points to 0, so that it has exactly
        // PointsOf(own.Light) after Earn.
        Play.Game.Wallet.Pay(character,
            new Price(money_type_e.specialization_point, Wallet.AmountOf(character, money_type_e.specialization_point)));
        Play.Game.Wallet.Earn(character, money_type_e.specialization_point, PointsOf(own.Light));
    }

    public override void Enter(CharacterInfo2 self)
    {
        // Nothing is cleared here; the old values stay until the two answers replace them.
        Player.Send(new cq_specialization_allocate_list());
        Player.Send(new cq_specialization_enhance_info());
    }

    public override void Take(Record message)
    {
        switch (message)
        {
            case sa_specialization_enhance_info answer:
                m_info = answer.Info;
                break;
            case sa_specialization_enhance_material_refresh answer:
                m_info = answer.Info;
                break;
            case sa_specialization_enhance answer:
                m_info = answer.Info;
                break;
            case sa_specialization_allocate_list list:
                // The answer holds the whole list, so paths that are no longer in it have to go
                // first.
                m_levels.Clear();
                list.Info.ForEach(path => m_levels[path.Allocate_meta_id] = path.Allocate_level);
                break;
            case sa_specialization_allocate answer:
                m_levels[answer.Allocate_meta_id] = answer.Allocate_level;
                break;
            case sa_specialization_allocate_reset:
                m_levels.Clear();
                break;
        }
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar)
    {
        SpecializationState own = character.Get<SpecializationState>();
        // Each path counts with the one entry of its level, so Acc_point must already include the
        // levels below. A path at level 3 reads Allocate_list[2]; level 0 would be out of range.
        long spent = own.Levels.Sum(path => Data.Find<specializationallocate_data>(path.Key)!.Allocate_list[path.Value - 1].Acc_point);
        // The last fact uses the realm's data on both sides: 12 free and 8 spent points fit only
        // if PointsOf gives 20.
        return
        [
            new("specialization", m_info is null ? "" : StepLog.TextOf(m_info), StepLog.TextOf(new SpecializationEnhanceInfo
            {
                Specialization_enhance_level = own.Light, Specialization_enhance_material_meta_id = own.Things,
                Specialization_enhance_material_reset_date = own.FreeFrom, Specialization_enhance_material_reset_count = own.Paid,
            }), Seconds: 0),
            new("specialized stats", Fact.Set(m_levels), Fact.Set(own.Levels), Seconds: 0),
            new("specialization points", Wallet.AmountOf(character, money_type_e.specialization_point) + spent,
                PointsOf(own.Light), Seconds: 0),
        ];
    }

    /// <summary>
    /// A row's points count only once the level after it is reached: level 3 gets those of the rows
    /// below 3, and the lowest level gets 0.
    /// </summary>
    int PointsOf(int level) => Data.Rows<specializationenhance_data>().Values.Where(row => row.Enhance_level < level).Sum(row => row.Get_point);

    cq_specialization_enhance Enhance()
    {
        // The known info names the row with the three materials and their counts, which go to
        // BagScreen before the request. The request itself carries no items, and is made even if
        // no row is found.
        if (Data.Find<specializationmaterial_data>(m_info?.Specialization_enhance_material_meta_id ?? 0) is { } need)
        {
            Player.Part<BagScreen>().Find((need.Material_item_meta_id_1, need.Material_item_count_1),
                (need.Material_item_meta_id_2, need.Material_item_count_2), (need.Material_item_meta_id_3, need.Material_item_count_3));
        }
        return new();
    }

    cq_specialization_allocate Allocate()
    {
        int path = Log.Pick(Data.Rows<specializationallocate_data>().Keys.Order());
        // Next gives 1 to 3, so a path at level 2 asks for 3 to 5, and one without an entry for 2
        // to 4. Neither free points nor the path's last level are looked at here.
        return new() { Allocate_meta_id = path, Request_level = m_levels.GetValueOrDefault(path, 1) + Log.Random.Next(1, 4) };
    }
}
