/*
 * Keeps each character's reputation points per town and turns them into a grade. At registration
 * it becomes the handler of the repute_point reward and sends the full list of towns on arrival.
 * After that, a reward stores new points, sends that one town again, and recalculates stats only
 * when the grade has moved, because ReputationBonus reads the grade.
 */
using ardo_msg_quest;
using reputation_meta;

namespace Ardo.Realm.Progression;

/// <summary>The characters' reputation in the towns. Rewards of the form "repute_point POINTS TOWN" increase it.</summary>
public sealed class Reputations(GameServer server) : IFeature
{
    public void Register(RequestHandlers handlers)
    {
        server.RewardHandlers[RewardType_e.repute_point] = Rise;
        server.Arrived += avatar => avatar.Player.Send(new sn_reputation_list
        {
            Reputation_infos = [.. server.Data.Rows<reputation_data>().Values.Select(town => Info(avatar.Character, town))],
        });
    }

    /// <summary>Returns the grade that these points reach, from 0.</summary>
    internal static int GradeOf(reputation_data town, int points) =>
        town.Benefit_list is { Count: > 0 } grades ? Math.Min(grades.Count(grade => points >= grade.Repute_max), grades.Count - 1) : 0;

    static ReputationInfo Info(Character character, reputation_data town)
    {
        // A town without saved points counts as 0. With example limits of 100, 300 and 600, 300
        // points reach two limits and give grade 2; 600 reach three, but the grade stays at the
        // last index, 2.
        int points = character.Get<ReputationState>().Points.GetValueOrDefault(town.Meta_id), grade = GradeOf(town, points);
        return new()
        {
            Reputation_meta_id = town.Meta_id, Zone_meta_id = town.Zone_meta_id, Repute_value = points, Repute_step = grade,
            Ability_meta_id = grade == 0 ? 0 : town.Benefit_list[grade].Benefit_ability_meta_id,
        };
    }

    void Rise(Character character, int points, int id)
    {
        if (server.Data.Find<reputation_data>(id) is not { Benefit_list.Count: > 0 } town)
            return;
        Dictionary<int, int> own = character.Get<ReputationState>().Points;
        int before = own.GetValueOrDefault(id);
        // Points stop at the last grade's limit, so anything a reward brings beyond it is lost.
        own[id] = Math.Min(before + points, town.Benefit_list[^1].Repute_max);
        if (server.PlayerOf(character) is not { } player)
            return;
        player.Send(new sn_reputation_update { Reputation_info = Info(character, town) });
        if (GradeOf(town, before) != GradeOf(town, own[id]) && player.Avatar is { } avatar)
            Stats.Update(avatar, server.Data);
    }
}
