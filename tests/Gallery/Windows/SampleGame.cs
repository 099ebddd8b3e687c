/*
 * Builds a client that is ready for the gallery without a login. Start sets a temporary data
 * folder, lets Patch copy the bundles and then loads the kept objects, texts, config and tables,
 * before it fills in the player, the items and the town. The order matters, because Hero and the
 * town are looked up in the tables. Samples can change the player later by casting it to its
 * dictionary, and InDungeon lends them another zone for one action.
 */
using ardo_define;
using Ardo.Assets;
using Ardo.Data;
using Ardo.Wire;
using Ardo.Schema;
using unit_meta;
using zone_meta;
using SystemLanguage = Ardo.Core.SystemLanguage;

namespace Ardo.Gallery;

/// <summary>Starts the client in the state after patching and login, with a few items in the player's inventory.</summary>
static class SampleGame
{
    /// <summary>Item ids that the samples use.</summary>
    public const int Potion = 30000001, Tonic = 30000003, Parcel = 30000040;

    public static void Start()
    {
        string data = App.System<DeviceState>().DataFolder = Directory.CreateTempSubdirectory("ardo-gallery-").FullName;
        // The path is held in a local variable, so this folder is deleted even if DataFolder
        // changes later.
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(data, recursive: true);
        Patch();
        foreach (string path in new[]
        {
            ConfigData.RUNTIME_OBJECT_PATH, ConfigData.MAIN_CAMERA, ConfigData.MESSAGE, ConfigData.NETWORK, ConfigData.UI_MANAGER, ConfigData.SOUND_MANAGER,
        })
            EngineFunc.InstantResourceObj<Node>(path)?.Keep();
        LocalizeText.ms_Language = SystemLanguage.English;
        StringManager.Instance.Load(SystemLanguage.English);
        LocalText.Translate = static id => LocalizeText.Translation(id);
        ConfigManager.Instance.LoadConfig();
        MetaTable.Instance.Load();
        // Has to follow MetaTable.Load, because Hero picks its unit row from the table while it is
        // built.
        DataManager.Instance.Player = new Hero();
        DataManager.Instance.Access<ServerTime>().p_ServerTime = Clock.UtcNow.Ticks;
        Item items = DataManager.Instance.Access<Item>();
        // The item id doubles as the database id, which keeps these ids distinct as long as no
        // item is listed twice.
        foreach ((int id, int count) in (ReadOnlySpan<(int, int)>)[(Tonic, 3), (Potion, 24), (30000009, 5), (30000034, 12)])
            items.InsertElement(new ItemInfo { Item_db_id = id, Item_meta_id = id, Item_count = count }, bNew: false);
        int town = MetaTable.Instance.GetContainerIter<zone_data>().First(zone => zone.Value.Type == AreaType_e.Town).Key;
        DataManager.Instance.Access<Data.World>().SetZoneMetaData(town);
    }

    /// <summary>Runs the action while the player is in a dungeon, dead, with this number of revivals left.</summary>
    public static void InDungeon(int revivals, Action action)
    {
        const int Cave = -1;
        Data.World world = DataManager.Instance.Access<Data.World>();
        // Only the zone is put back after the action. That happens as soon as the action returns,
        // so anything the action puts off runs in the town again, and the revival values stay as
        // set here.
        int town = world.ZoneMetaID;
        MetaTable.Instance.With(new zone_data { Meta_id = Cave, Type = AreaType_e.Dungeon });
        world.SetZoneMetaData(Cave);
        DataManager.Instance.Access<Dungeon>().DungeonStepMeta = new() { Revive_cnt = 3 };
        ((Hero)DataManager.Instance.Player!)[SyncVar.PC_DUNGEON_REVIVE_CNT] = revivals;
        action();
        world.SetZoneMetaData(town);
    }

    static void Patch()
    {
        BuildUtil.SaveJsonFile(ABFactoryListManager.GetAssetListPath(), new ABFactoryFileList { RootPath = [new() { path = "" }] });
        Directory.CreateDirectory(BuildUtil.LOCAL_PATH + "bundle");
        List<string> names = [];
        foreach (string file in Directory.GetFiles(App.ContentFolder, "*.ardo", SearchOption.AllDirectories))
        {
            // Only files directly in a folder named bundle count. Copy does not overwrite, so two
            // such folders with the same file name would make it throw.
            if (Path.GetFileName(Path.GetDirectoryName(file)) != "bundle") continue;
            names.Add("bundle/" + Path.GetFileName(file));
            File.Copy(file, BuildUtil.LOCAL_PATH + names[^1]);
        }
        ABFactoryLoadManager.AddBundleNames(names);
    }

    sealed class Hero : Dictionary<SyncVar, int>, IPlayerUnit
    {
        public Hero()
        {
            (this[SyncVar.PC_GOLD2], this[SyncVar.PC_DIAMOND], this[SyncVar.PC_ENERGY]) = (12_500, 340, 60);
            (this[SyncVar.PC_GOLDEN_TICKET], this[SyncVar.PC_POWDER]) = (14, 420);
            (this[SyncVar.PC_SKILL_CURRENT_DECK], this[SyncVar.PC_SKILL_OPEN_DECK], this[SyncVar.PC_ROLE]) = (1, 1, (int)Role_e.Tanker);
            (this[SyncVar.PC_SKILL_POINT_BASIC], this[SyncVar.PC_SKILL_POINT_DEFENSE], this[SyncVar.PC_SKILL_POINT_ATTACK]) = (18, 6, 3);
            (this[SyncVar.PC_CHANGEJOB_META_ID], this[SyncVar.UNIT_LEVEL], this[SyncVar.UNIT_MAXHP]) = (1, 24, 10_300);
            (this[SyncVar.UNIT_ATTACKPOWER], this[SyncVar.UNIT_DEFENSE], this[SyncVar.UNIT_PENETRATION]) = (884, 412, 37);
            (this[SyncVar.UNIT_CRITICAL], this[SyncVar.UNIT_CRITICAL_DAMAGE]) = (140, 15_250);
            (this[SyncVar.PC_COMBAT_POWER], this[SyncVar.PC_MAX_INVENTORY_ITEM]) = (2293, 100);
        }

        public unit_data UnitMetaData { get; } = MetaTable.Instance.GetContainerIter<unit_data>()
            .First(unit => unit.Value.UnitType == unit_meta.UnitType_e.Pc).Value;

        public string UnitName => "Isa";

        public int Title => 0;

        /// <summary>
        /// A variable that was not set reads as 0 through IPlayerUnit, but throws through the
        /// dictionary's own indexer.
        /// </summary>
        int IPlayerUnit.this[SyncVar variable] => this.GetValueOrDefault(variable);
    }
}
