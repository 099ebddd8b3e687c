/*
 * Adapts the fever display for runs in which a full gauge brings a boss. Initialize finds the
 * fever bosses of the step's zone, and keeps their names here and their ids in the shared Dungeon
 * data. When DungeonSpecialUI reports the fever, FeverStart announces the bosses and starts a
 * routine that looks for those ids until a unit exists, then opens its health gauge.
 */
using Ardo.Combat;
using Ardo.Data;
using Ardo.Ui;
using Ardo.World;
using spawner_meta;
using unit_meta;
using zone_meta;

namespace Ardo.Content;

/// <summary>Shows the collected experience. A full fever gauge summons a boss.</summary>
public sealed class DungeonSpecialUI_Exp : DungeonSpecialUI_Score
{
    const int FILL = 21920, FULL = 21921, COMES = 21922;

    /// <summary>The present and the maximum value of the fever gauge.</summary>
    public Label m_lbExpScore = null!, m_lbExpScoreMax = null!;

    string m_strFeverBossName = "";

    public override string StartText => LocalizeText.Translation(FILL, Full);

    public override void Initialize()
    {
        // The base also calls UpdateScore(0), which runs the override below, so the score starts
        // without a gold limit.
        base.Initialize();
        m_lbExpScoreMax.Text = $"/{Core.UiFormat.Number(Full)}";
        UpdateFeverGauge(0);
        unit_data[] bosses = [.. FeverBosses()];
        m_strFeverBossName = string.Join(", ", bosses.Select(boss => boss.Meta_name));
        dungeonData.ListFeverBossMetaIds = [.. bosses.Select(boss => boss.Meta_id)];
    }

    public override void UpdateFeverGauge(int score)
    {
        base.UpdateFeverGauge(score);
        m_lbExpScore.Text = Core.UiFormat.Number(score);
    }

    public override void UpdateScore(int score) => m_lbScore.Text = Core.UiFormat.Number(score);

    /// <summary>
    /// Leaves out the base method, so m_objFever stays dark and the gauge doesn't count down.
    /// </summary>
    public override void FeverStart(int feverTimeMs)
    {
        Say(LocalizeText.Translation(FULL, Full));
        Say(LocalizeText.Translation(COMES, m_strFeverBossName));
        StartRoutine(coWaitForBoss());
    }

    static void Say(string words) => InGameNoticeUI.ShowNotice(new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.Game, Notice1 = words, UsingBBCode = true });

    /// <summary>
    /// Goes from the zone through its spawner lists and spawners to the units. A missing table row
    /// only shortens the result; the type check also drops null spawners, so the next step can rely
    /// on them.
    /// </summary>
    static IEnumerable<unit_data> FeverBosses() =>
        (MetaTable.Instance.Get<zone_data>(dungeonData.DungeonStepMeta?.Zone_meta_id ?? 0)?.SpawnerList_meta_ids ?? [])
        .SelectMany(list => MetaTable.Instance.Get<spawnerList_meta.spawnerList_data>(list)?.Spawners ?? [])
        .Select(info => MetaTable.Instance.Get<spawner_data>(info.Spawner_meta_id)).Where(spawner => spawner?.Spawner_type == SpawnerType_e.Fever)
        .Select(spawner => MetaTable.Instance.Get<unit_data>(spawner!.Unit_meta_id)).OfType<unit_data>().Where(unit => unit.UnitType == UnitType_e.Boss);

    static IEnumerator coWaitForBoss()
    {
        // Reads the shared list anew each frame, so the wait also ends once the list is null or
        // empty.
        while (dungeonData.ListFeverBossMetaIds is { Count: > 0 } bosses)
        {
            if (bosses.Select(id => UnitManager.Instance?.GetUnitByUnitMetaID(id)).FirstOrDefault(unit => unit is not null) is { } boss)
            {
                UIManager.Instance?.Open<BossHpUI, BossHpUI.Param>(eUI_TYPE.BossHp, new(boss.p_UnitData.InstantID));
                yield break;
            }
            yield return null;
        }
    }
}
