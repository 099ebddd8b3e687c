using System.Reflection;
using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using Ardo.Realm.Runs;
using Xunit;

namespace Ardo.Tests;

/// <summary>One action is one step: all of it is done, or nothing, neither in the store nor in anybody's memory.</summary>
public sealed class UnitOfWorkTests
{
    static readonly Type[] s_plain =
    [
        typeof(List<>), typeof(Dictionary<,>), typeof(HashSet<>), typeof(Queue<>), typeof(Stack<>), typeof(PriorityQueue<,>), typeof(SortedDictionary<,>),
        typeof(SortedSet<>), typeof(LinkedList<>),
    ];

    /// <summary>What a feature remembers has to go back with a step that fails; what never changes is read only.</summary>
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
    public void What_is_only_remembered_goes_back_with_its_step()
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
            // A step that fails is taken back and logged, and the realm goes on.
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

    /// <summary>Whatever is bought, sold, used, made, learned, sent, bred and taken in these tests, a full disk comes between first.</summary>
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
        // These let a whole crowd trade for a while.
        string[] crowds = [nameof(AuctionTests.Nothing_is_made_or_lost_by_trade_whenever_the_realm_is_killed),
            nameof(AuctionTests.Thousands_of_trades_leave_every_coin_where_it_belongs)];
        TestClient.Rehearse = FullDisk.Try;
        try
        {
            foreach (MethodInfo test in deeds.SelectMany(type => type.GetMethods())
                .Where(method => method.GetCustomAttribute<FactAttribute>()?.GetType() == typeof(FactAttribute) && !crowds.Contains(method.Name)))
                Play(test);
        }
        finally
        {
            TestClient.Rehearse = null;
        }
        Assert.True(FullDisk.Faults.Count == 0, string.Join('\n', FullDisk.Faults.Distinct()));
        Assert.InRange(FullDisk.Tried.Count, 80, int.MaxValue);
    }

    /// <summary>Its own findings are no matter here: some of them hold on to what a refusal has made anew.</summary>
    static void Play(MethodInfo test)
    {
        object tests = Activator.CreateInstance(test.DeclaringType!)!;
        try
        {
            test.Invoke(tests, null);
        }
        catch (TargetInvocationException)
        {
        }
        finally
        {
            (tests as IDisposable)?.Dispose();
        }
    }

    sealed class Plan
    {
        public int Count { get; set; }
    }
}
