using System.Diagnostics;
using Ardo.Core;
using Ardo.Data;
using Ardo.Realm;
using Ardo.Wire;
using Ardo.World;
using ardo_msg_area;
using ardo_msg_inventory;
using item_meta;
using unit_meta;

namespace Ardo.Benchmarks;

/// <summary>Measures entering a zone, and frames with a hundred characters around the player.</summary>
sealed class PlayBenchmark : Benchmark
{
    const int CROWD = 99;
    const float FRAME = 1 / 60f;

    static readonly Dictionary<EquipType_e, int> s_places = new()
    {
        [EquipType_e.Weapon] = 1, [EquipType_e.Helmet] = 3, [EquipType_e.Armour] = 4, [EquipType_e.Shoes] = 5,
    };

    readonly Random m_random = new(1);
    int m_frame;

    public override void Run()
    {
        if (!GameRun.HasContent()) return;
        string folder = Directory.CreateTempSubdirectory("ardo-benchmark-").FullName;
        using (LocalRealm realm = GameRun.StartRealm(folder))
        {
            using Window? window = Window.Open("Benchmark", 1280, 720, out string error);
            if (window is null) Console.WriteLine($"       without a window: {error}");
            using GameRun game = new(folder, window);
            game.ToTitle();
            game.ToLobby();
            App.System<RenderScene>().LodScale = 1; // low detail, which the game itself chooses when frames take long
            double faded = game.Faded;
            (double loading, double all) = game.ToWorld();
            Tell("loading the town", loading, "s", 2);
            Tell("from the lobby into it", all, "s");
            Tell("without the fades", all - (game.Faded - faded), "s", 2);
            game.ToQuiet();
            MeasureFrames("alone in the town", window);
            using (Process process = Process.GetCurrentProcess())
                Tell("memory in the town, realm included", process.WorkingSet64 / (double)(1 << 20), "MiB");
            Gather();
            game.Until(() => UnitManager.Instance!.Units.Count(unit => unit.p_UnitParts is not null) > CROWD);
            game.ToQuiet();
            MeasureFrames("with a hundred players", window);
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Makes 99 other players appear around the player.</summary>
    void Gather()
    {
        PCController pc = UnitManager.Instance!.PC!;
        int[] kinds = [.. MetaTable.Instance.GetContainerIter<unit_data>().Where(row => row.Value.UnitType == UnitType_e.Pc).Select(row => row.Key)];
        fade_in_info[] others = [.. Enumerable.Range(0, CROWD).Select(i =>
        {
            (byte[] mask, byte[] values) = SyncVars.Encode(new Dictionary<SyncVar, int>
            {
                [SyncVar.UNIT_META_ID] = kinds[i % kinds.Length], [SyncVar.UNIT_INSTANT_ID] = 1_000_000 + i, [SyncVar.UNIT_LEVEL] = 1 + i,
                [SyncVar.UNIT_HP] = 500 + i, [SyncVar.UNIT_MAXHP] = 800, [SyncVar.PC_HAIR_COLOR_INDEX] = i % 7,
            });
            Vector3 place = Near(pc);
            return new fade_in_info
            {
                Name = $"Player {i}", Guild_name = "", Buff_infos = [], Move_speed = 4, Pos_x = place.X, Pos_y = place.Y, Pos_z = place.Z,
                Pos_angle = i * 37 % 360,
                Dest_x = place.X, Dest_y = place.Y, Dest_z = place.Z, Sync_var_size = SyncVars.Size, Sync_var_mask = mask, Sync_var_values = values,
            };
        })];
        Main.Instance!.m_OtherPCMaxCount = CROWD;
        App.Post(() =>
        {
            UnitManager.Instance.FadeIn(others);
            for (int i = 0; i < CROWD; i++)
                UnitManager.Instance.GetUnit(1_000_000 + i)!.p_UnitData.EquipItemInfoList2 = Clothes(i);
        });
    }

    /// <summary>Returns one of the selectable sets of hair, clothes, shoes and weapon of the character's class.</summary>
    static List<Equip_Item_Info2> Clothes(int number)
    {
        UnitData data = UnitManager.Instance!.GetUnit(1_000_000 + number)!.p_UnitData;
        return [.. data.CharacterMetaData!.Select_equips
            .Select(choice => MetaTable.Instance.Get<item_data>(choice.Item_meta_id))
            .GroupBy(item => item!.Equip_type)
            .Where(slot => s_places.ContainsKey(slot.Key))
            .Select(slot => new Equip_Item_Info2 { Index = s_places[slot.Key], Item_meta_id = slot.ElementAt(number % slot.Count())!.Meta_id })];
    }

    /// <summary>Returns a random position in view of the camera.</summary>
    Vector3 Near(PCController pc) =>
        pc.p_Transform.Position + Vector3.Transform(new((m_random.NextSingle() * 16) - 8, 0, m_random.NextSingle() * 14), pc.p_Transform.Rotation);

    void MeasureFrames(string where, Window? window)
    {
        App.System<RenderScene>().Screen = null;
        Tell($"{where}, the game's own work in a frame", Median(Frame), "ms", 3);
        Tell($"{where}, allocated in a frame by itself", LeastAllocated(Frame), "bytes", 0);
        Tell($"{where}, allocated in a frame with what looks round a few times a second", Allocated(Frame, 300), "bytes", 1024);
        window?.Attach();
        App.System<RenderScene>().LodScale = 1;
        if (window is not null) Tell($"{where}, a whole frame", Median(() =>
        {
            Walk();
            window.Frame(FRAME);
        }, 100), "ms", 1000 / 30.0);
    }

    void Frame()
    {
        Walk();
        App.Loop.Frame(FRAME);
    }

    /// <summary>Every eighth frame, sends another character to a new position.</summary>
    void Walk()
    {
        if (++m_frame % 8 != 0 || UnitManager.Instance is not { PC: { } pc } units || units.GetUnit(1_000_000 + (m_frame / 8 % CROWD)) is not { } unit) return;
        unit.p_UnitAgent.MoveTo(Near(pc), 4);
    }
}
