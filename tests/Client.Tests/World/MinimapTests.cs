/*
 * Shows units, party members, quests, flags and the territory's lamp on a minimap and checks what
 * is drawn. The constructor gives the field its bounds and opens the in-game window, whose minimap
 * the tests share. Most tests put units or data in place and send a minimap message. They then
 * look at the icons in use or at the unit markers below the map's node, after a Step where the map
 * has to catch up.
 */
using Ardo.Combat;
using Ardo.Data;
using Ardo.Guilds;
using Ardo.Ui;
using Ardo.Wire;
using ardo_define;
using ardo_msg_party;
using unit_meta;
using zone_meta;
using static Ardo.World.InGameInfoMinimapIcon;
using static Ardo.World.InGameInfoMinimapUnit;

namespace Ardo.World;

/// <summary>The minimap of a field, on which one metre is one unit wide.</summary>
public class MinimapTests : PlayerHost
{
    const int FLAG = 1, FISH = 2;

    readonly zone_data m_zone;
    readonly InGameInfoMinimap m_map;

    public MinimapTests()
    {
        MetaTable.Instance.With(
            new unit_data { Meta_id = FLAG, UnitType = UnitType_e.Flag },
            new unit_data { Meta_id = FISH, UnitType = UnitType_e.Gimmick });
        m_zone = MetaTable.Instance.Get<zone_data>(FIELD)!;
        // The field is 512 metres wide and centred on 0, so at scale 1 a place's X is also its X
        // on the map.
        m_zone.BoundInfo = new() { Lt = new() { X = -256, Z = 256 }, Rb = new() { X = 256, Z = -256 } };
        m_map = ((InGameInfoUI)UIManager.Instance!.Open(eUI_TYPE.InGameInfo)!).m_topInfo.m_MiniMap;
    }

    WorldMapIcon Layer => m_map.m_mgrIcon;

    /// <summary>
    /// The layer may also hold icons that aren't in use, and these don't count as shown.
    /// </summary>
    IEnumerable<InGameInfoMinimapIcon> Icons => Layer.Icons.Where(icon => icon.IsUse);

    [Fact]
    public void MarksStayOnTheirSpotsAtEveryZoomAndFishKeepTheirPulse()
    {
        Come(60, FISH, x: 10, z: 0);
        // The same message comes twice on purpose: there must still be one icon and one pulse.
        for (int i = 0; i < 2; i++) MessageSender.Instance.GameUpdateMinimapGimmick(60, ObjectStateType_e.Open);
        for (int i = 0; i < 25; i++) m_map.ChangeSize(bPlus: true);
        Step();
        InGameInfoMinimapIcon fish = Assert.Single(Icons);
        // 25 steps go past the limit, and the scale stops at 3. The spot moves with it, from 10 to
        // 30, and the area is 90 wide.
        Assert.Equal((3, 30, 90), (m_map.m_Scale, fish.Node.LocalPosition.X, fish.m_sprArea.Width));
        Assert.Same(fish.Node, Assert.Single(m_map.Node.GetAll<InGameInfoMinimapFx>(below: true)).Node.Parent);

        MessageSender.Instance.GameUpdateMinimapGimmick(60, ObjectStateType_e.Close);
        // A new icon is set right after the fish is gone. It must not carry the pulse of the one
        // before.
        m_map.SetIcon(1, default, 0, eICON_TYPE.Npc, bAlways: false);
        Assert.Equal(eICON_TYPE.Npc, Assert.Single(Icons).iconType);
        Assert.Empty(m_map.Node.GetAll<InGameInfoMinimapFx>(below: true));
    }

    [Fact]
    public void OnlyCompanionsWhoAreHereAreMarked()
    {
        Party party = DataManager.Instance.Access<Party>();
        party.SetPartyId(1);
        // Just the first member qualifies: the second is in another zone, the third is offline and
        // the fourth is merely invited.
        party.SetPartyMembers([Member(1), Member(2, zone: TOWN), Member(3, online: false), Member(4, grade: party_member_grade_e.Invited)]);
        MessageSender.Instance.GameUpdateMinimapIcon();
        InGameInfoMinimapUnit marker = Assert.Single(m_map.Node.GetAll<InGameInfoMinimapUnit>(below: true));
        // Without a unit on the client, the position comes from the party's data, X = 40. Once the
        // unit itself has come, its own position, X = 20, takes over.
        Assert.Equal((1, 40), (marker.InstantId, marker.Node.LocalPosition.X));
        Come(1, WARRIOR, x: 20);
        Step();
        Assert.Equal(20, marker.Node.LocalPosition.X);

        static party_member_info Member(
            int id, int zone = FIELD, bool online = true, party_member_grade_e grade = party_member_grade_e.Normal) => new()
            {
                Pc_db_id = 100 + id, Instant_id = id, Zone_meta_id = zone, Online = online, Grade = grade, Position = new() { X = 40 },
            };
    }

    [Fact]
    public void AnErrandThatIsGivenUpIsOfferedAgain()
    {
        const int ERRAND = 1;
        MetaTable.Instance.With(new quest_meta.quest_data { Meta_id = ERRAND, Type = QuestType_e.Npc, StartZone = FIELD, StartPos_X = 3 });
        Quests.QuestManager.Instance.GetQuestHandler.SetGiveUpQuest(ERRAND);
        // No minimap message is sent here: giving up the quest has to bring the mark back by
        // itself.
        Assert.Equal(eICON_TYPE.WaitNpcQuest, Assert.Single(Icons).iconType);
    }

    [Theory]
    [InlineData(false, 0, 1, "map_icon_flag_empty2")]
    [InlineData(false, 11, 4, "map_icon_flag_blue5")]
    [InlineData(false, 33, 5, "map_icon_flag_red1")]
    [InlineData(true, 11, 0, "map_icon_flag_red1")]
    [InlineData(true, 22, 0, "map_icon_flag_blue1")]
    public void FlagsShowTheirHolderAndNumber(bool otherIsBlue, long team, int index, string sprite)
    {
        Guild war = GuildManager.Model;
        (war.BattleSlotInfo, war.OwnTeamID) = (new() { Other_is_blue_team = otherIsBlue }, 11);
        // A flag's place in this list gives its number, so unit 64 at index 4 shows 5. Unit 65 at
        // index 5 starts again at 1.
        war.FlagList.AddRange(Enumerable.Range(60, 6));
        Come(60 + index, FLAG);
        MessageSender.Instance.GameUpdateMinimapFlag(60 + index, team);
        Assert.Equal(sprite, Layer.FindUnit(60 + index)!.m_sprIcon.SpriteName);
    }

    [Fact]
    public void AFighterOfAWarLeadsFallsAndLeaves()
    {
        m_zone.Type = AreaType_e.GuildWar;
        GuildManager.Model.BattleSlotInfo = new() { Other_guild_info = new() { Db_id = 9 } };
        // The unit carries guild 9, the same as the other side's guild, and is therefore red.
        Come(60, WARRIOR, more: (SyncVar.UNIT_GUILD_DB_ID2, 9));
        Assert.Equal(eTYPE.Red, After(eSTATE.Spawn));
        GuildManager.Model.RedTeamLeaderUnitId = 60;
        Assert.Equal(eTYPE.RedLeader, After(eSTATE.ChangeLeader));
        Assert.Equal(eTYPE.Dead, After(eSTATE.Dead));
        Assert.Equal(eICON_TYPE.GuildWarDead, Assert.Single(Icons).iconType);
        // The mark of the fallen lasts for less than 1.6 seconds.
        Pass(1.6f);
        Assert.Empty(Icons);
        // The fighter returns as leader and not as a plain red one, since the leader's id is still
        // set.
        Assert.Equal(eTYPE.RedLeader, After(eSTATE.Respawn));
        Units.RemoveUnit(60);
        Step();
        Assert.Null(Layer.FindUnit(60));

        eTYPE After(eSTATE state)
        {
            MessageSender.Instance.GameUpdateMinimapUnit(60, state, WARRIOR);
            // Single also makes sure that a change of state alters the one marker instead of
            // adding another.
            return Assert.Single(m_map.Node.GetAll<InGameInfoMinimapUnit>(below: true)).Type;
        }
    }

    /// <summary>The territory's lamp is often too far away for the client to know its unit, so its position comes from the spawner table.</summary>
    [Fact]
    public void TheLampOfABeaconIsMarkedWhileItStands()
    {
        const int LAMP = 3;
        (m_zone.Type, m_zone.SpawnerList_meta_id) = (AreaType_e.TerritoryWar, 5);
        MetaTable.Instance.With(new unit_data { Meta_id = LAMP, UnitType = UnitType_e.Prop });
        MetaTable.Instance.With(new spawnerList_meta.spawnerList_data { Meta_id = 5, Spawners = [new() { Spawner_meta_id = 5 }] });
        MetaTable.Instance.With(new spawner_meta.spawner_data { Meta_id = 5, Unit_meta_id = LAMP, Use_zone_initialize = true, X = 120, Z = -200 });
        MetaTable.Instance.With(new territory_meta.territory_data
        {
            Meta_id = 1, Zone_meta_id = FIELD,
            M_facilities = [new() { Type = FacilityType.Door1, Unit_meta_id = FLAG }, new() { Type = FacilityType.Tower, Unit_meta_id = LAMP }],
        });
        World.InitMapSpawnerInfoList(FIELD);
        MessageSender.Instance.GameUpdateMinimapIcon();
        // The tables alone don't show the lamp: as long as no tower unit is reported, it doesn't
        // stand.
        Assert.Empty(Icons);
        GuildManager.Instance.SetGatesAndTower(new() { Tower_unit_ids = [60] });
        Step();
        InGameInfoMinimapIcon lamp = Assert.Single(Icons);
        // Unit 60 never came to the client, so this place can only be the spawner's.
        Assert.Equal((eICON_TYPE.GuildTerritoryGimmick, new Vector3(120, 0, -200)), (lamp.iconType, lamp.WorldPos));
        Vector3 seen = m_map.m_mapRoot.Node.ToLocal(lamp.Node.Position);
        // The lamp lies to the right and below, so these two edges matter: with 24 units to spare,
        // the mark has to stay within the visible map.
        Assert.True(seen.X + 24 <= m_map.m_mapRoot.Width / 2 && seen.Y - 24 >= -m_map.m_mapRoot.Height / 2, $"{seen}");
        // An empty list means the lamp has fallen, and the mark goes at once, without a step.
        GuildManager.Instance.SetGatesAndTower(new() { Tower_unit_ids = [] });
        Assert.Empty(Icons);
    }

    [Theory]
    [InlineData(30, 10, 30, 10)]
    [InlineData(-164, 20, -82, 10)]
    [InlineData(10, 700, 1, 70)]
    public void TheEdgeIsFoundInEveryDirection(float x, float y, float shownX, float shownY)
    {
        // A point inside stays where it is. One outside is drawn in along its line to the centre,
        // so the direction is kept: (-164, 20) is halved to (-82, 10), and (10, 700) shrinks to a
        // tenth, (1, 70).
        m_map.m_vTestOffset = new(x, y);
        m_map.TestEdge();
        Assert.True(Vector3.Distance(new(shownX, shownY, 0), m_map.m_objFx.Node.LocalPosition) < 0.01f);
    }
}
