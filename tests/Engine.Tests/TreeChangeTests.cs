/*
 * Runs 300 frames of random changes for a seed, then judges the components by the letters they
 * gathered, one for each hook call. A hook may call Change, which alters the tree and so sets off
 * further hooks, up to four calls of Change deep. Destroyed components stay in the static list, so
 * they can still be picked and are checked at the end too.
 */
using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests;

/// <summary>Components that create, move, deactivate and destroy each other's nodes at random from within their callbacks.</summary>
public sealed class TreeChangeTests : TestHost
{
    static readonly List<Meddler> s_all = [];

    public TreeChangeTests() => s_all.Clear();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void HooksComeInAValidOrderWhateverTheyChange(int seed)
    {
        Seed = seed;
        for (int frame = 0; frame < 300; frame++)
        {
            Meddler.Change();
            Step();
        }
        Assert.Empty(TakeErrors());
        foreach (Meddler meddler in s_all)
        {
            bool gone = meddler.Live() == null;
            // An enabled span is e, at most one s, then any updates, closed by d, and x can only
            // come last. So "cesuudedx" passes, while a u that follows d without a new e fails.
            Assert.Matches("^(c(ed|es?u*d)*(ed?|es?u*)?x?)?$", meddler.Story);
            Assert.Equal(gone && meddler.Story.Length > 0, meddler.Story.EndsWith('x'));
            if (gone)
                continue;
            bool active = true;
            for (Node? node = meddler.Node; node != null; node = node.Parent)
                active &= node.Active;
            Assert.Equal(active, meddler.Node.ActiveInTree);
            // If neither letter has occurred, both indexes are -1 and the component counts as not
            // enabled.
            Assert.Equal(active && meddler.Enabled, meddler.Story.LastIndexOf('e') > meddler.Story.LastIndexOf('d'));
            Assert.True(meddler.Node.Parent == null || meddler.Node.Parent.Children.IndexOf(meddler.Node) >= 0);
        }
        // The lower bound shows that the run really did something. The upper one lies above the
        // 15000 at which Change stops, since copying a whole branch can pass that mark.
        Assert.InRange(s_all.Count, 200, 20000);
    }

    sealed class Meddler : Component
    {
        static int s_depth;

        public string Story { get; private set; } = "";

        public static void Change()
        {
            if (s_depth > 3 || s_all.Count > 15000)
                return;
            s_depth++;
            Random random = App.Random;
            // The first pick comes from the newest 60, with 100 entries from indexes 40 to 99, so
            // that recent nodes are changed often. The second may be any, even the same one or a
            // descendant of it.
            Meddler? one = s_all.Count == 0 ? null : s_all[random.Next(Math.Max(0, s_all.Count - 60), s_all.Count)], other = s_all.Count == 0
                ? null : s_all[random.Next(s_all.Count)];
            switch (random.Next(10))
            {
                case 0 or 1 or 2: new Node("new", one?.Node).Add<Meddler>(); break;
                case 3: one?.Node.Destroy(); break;
                case 4: other?.Node.Destroy(now: true); break;
                case 5: one?.Node.SetParent(other?.Node); break;
                case 6: one?.Node.Active ^= true; break;
                case 7: one?.Enabled ^= true; break;
                case 8: one?.Node.Copy(other?.Node); break;
                case 9: one?.Node.Remove(one, now: random.Next(2) == 0); break;
            }
            s_depth--;
        }

        protected override void OnCreated()
        {
            // Added before telling, because Tell may call Change, which can then pick this very
            // component while it is being created.
            s_all.Add(this);
            Tell('c');
        }

        protected override void OnEnabled() => Tell('e');

        protected override void Start() => Tell('s');

        protected override void Update() => Tell('u');

        protected override void OnDisabled() => Tell('d');

        protected override void OnDestroyed() => Tell('x');

        void Tell(char what)
        {
            // The letter is written before the change, so hooks set off by that change come after
            // it in the story.
            Story += what;
            if (App.Random.Next(4) == 0)
                Change();
        }
    }
}
