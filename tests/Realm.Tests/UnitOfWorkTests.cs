using System.Reflection;
using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using Ardo.Realm.Runs;
using Xunit;

namespace Ardo.Tests;

/// <summary>Each request is a transaction: if it fails, all changes are undone, both in the store and in memory.</summary>
public sealed class UnitOfWorkTests
{
    static readonly Type[] s_plain =
    [
        typeof(List<>), typeof(Dictionary<,>), typeof(HashSet<>), typeof(Queue<>), typeof(Stack<>), typeof(PriorityQueue<,>), typeof(SortedDictionary<,>),
        typeof(SortedSet<>), typeof(LinkedList<>),
    ];

    /// <summary>Features have to keep their state in collections that can be rolled back. Plain collections are allowed only if they never change.</summary>
    [Fact]
    public void No_feature_keeps_a_plain_list()
    {
        IEnumerable<Type> features = typeof(IFeature).Assembly.GetTypes().Where(type => type.IsClass && type.IsAssignableTo(typeof(IFeature)));
        IEnumerable<Type> runs = typeof(Run).Assembly.GetTypes().Where(type => type.IsAssignableTo(typeof(Run)));
        string[] plain = [.. features.Concat(runs).Concat(SavedTypes.Calls(nameof(Character.Transient), typeof(Character)))
            .SelectMany(type => type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            .Where(field => field.FieldType.IsGenericType && s_plain.Contains(field.FieldType.GetGenericTypeDefinition()))
            .Select(field => $"{field.DeclaringType!.Name}.{field.Name} is a {field.FieldType.Name}: "
                + $"make it a RollbackList, RollbackDictionary or RollbackSet, or read only")];
        Assert.True(plain.Length == 0, string.Join('\n', plain));
    }

    [Fact]
    public void Rollback_collections_restore_their_content()
    {
        using RealmHost host = new();
        GameServer game = host.Realm.Game!;
        RollbackList<int> list = [1, 2];
        RollbackDictionary<string, int> map = new() { ["a"] = 1 };
        RollbackSet<int> set = [1];
        Character anna = new();
        for (int time = 0; time < 2; time++)
        {
            Step(fails: true);
            Assert.Equal("1 2 [a, 1] 1 0", Now());
        }
        Step(fails: false);
        Assert.Equal("7 3 [b, 2] 2 5", Now());

        string Now() => string.Join(" ", list.Cast<object>().Concat(map.Cast<object>()).Concat(set.Cast<object>()).Append(anna.Transient<Plan>().Count));

        void Step(bool fails)
        {
            // A failed step is undone and logged, and the server goes on.
            int undone = game.Accounts.Changes.Undone;
            game.Do(() =>
            {
                (list[0], map["a"]) = (7, 5);
                list.RemoveAll(one => one == 2);
                list.Add(3);
                map.Remove("a");
                map.Add("b", 2);
                set.Clear();
                set.Add(2);
                anna.Transient<Plan>().Count += 5;
                if (fails)
                    throw new InvalidOperationException("The disk is full.");
            });
            Assert.Equal(fails, game.Accounts.Changes.Undone > undone);
        }
    }

    /// <summary>Runs the tests of many features with a full disk before each request. The refused request must leave no changes behind.</summary>
    [Fact]
    public void Nothing_is_half_done_when_the_disk_is_full()
    {
        Type[] deeds =
        [
            typeof(ShopTests), typeof(ItemUseTests), typeof(MailTests), typeof(MakingTests), typeof(SmeltingTests), typeof(SocketItemTests), typeof(FarmTests),
            typeof(CostumeTests), typeof(PetTests), typeof(VehicleTests), typeof(SkillTests), typeof(PlateTests), typeof(TranscendCapsuleTests),
            typeof(DonationTests),
            typeof(AuctionTests), typeof(CoupleTests), typeof(NpcLikeTests), typeof(TitleTests), typeof(EquipmentShopTests), typeof(SpecializationTests),
            typeof(PersistentBuffTests), typeof(SeaFishingTests), typeof(FishingTests), typeof(MissionTests), typeof(DeploymentTests), typeof(RewardTests),
        ];
        string[] unfit =
        [
            // These tests trade thousands of times, which would take too long here.
            nameof(AuctionTests.Nothing_is_made_or_lost_by_trade_whenever_the_realm_is_killed),
            nameof(AuctionTests.Thousands_of_trades_leave_every_coin_where_it_belongs),
            // A refused catch still activates the fishing spot, since the world isn't rolled back. So the next fish is a different one.
            nameof(FishingTests.Some_fish_need_an_active_spot),
        ];
        TestClient.Rehearse = FullDisk.Try;
        try
        {
            foreach (MethodInfo test in deeds.SelectMany(type => type.GetMethods())
                .Where(method => method.GetCustomAttribute<FactAttribute>()?.GetType() == typeof(FactAttribute) && !unfit.Contains(method.Name)))
            {
                object tests = Activator.CreateInstance(test.DeclaringType!)!;
                using (tests as IDisposable)
                    test.Invoke(tests, BindingFlags.DoNotWrapExceptions, null, null, null);
            }
        }
        finally
        {
            TestClient.Rehearse = null;
        }
        Assert.True(FullDisk.Faults.Count == 0, string.Join('\n', FullDisk.Faults.Distinct()));
        Assert.InRange(FullDisk.Tried.Count, 80, int.MaxValue);
    }

    sealed class Plan
    {
        public int Count { get; set; }
    }
}
