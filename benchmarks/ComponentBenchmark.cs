/*
 * Compares a frame of the engine, in which a thousand components move their nodes, with the same
 * moves in a plain loop, and requires that the frame allocates nothing. The movers stay registered
 * through all the measurements, until the loop ends.
 */
namespace Ardo.Benchmarks;

/// <summary>Measures a frame with 1,000 components that update and 200 running coroutines.</summary>
sealed class ComponentBenchmark : Benchmark
{
    public override void Run()
    {
        App.Forget();
        Loop loop = App.Loop;
        Tell("a frame without anything", Median(() => loop.Frame(0.016)), "ms");

        Mover[] movers = new Mover[1000];
        for (int i = 0; i < movers.Length; i++)
        {
            movers[i] = new Node($"mover {i}").Add<Mover>();
            // Every fifth mover gets a routine: the 100 with an even index resume each frame, the
            // other 100 each tenth of a second.
            if (i % 5 == 0)
                movers[i].StartRoutine(i % 2 == 0 ? movers[i].EachFrame() : movers[i].EachTenth());
        }
        Tell("the same sums in a plain loop", Median(() =>
        {
            foreach (Mover mover in movers)
                mover.Move();
        }), "ms");
        Tell("1,000 updates and 200 routines", Median(() => loop.Frame(0.016)), "ms", 0.3);
        Tell("allocated by that frame", Allocated(() => loop.Frame(0.016)), "bytes", 0);
        loop.End();
    }

    sealed class Mover : Component
    {
        /// <summary>
        /// Shared by all movers, so that no new Wait is created at each yield.
        /// </summary>
        static readonly Wait s_tenth = Wait.Seconds(0.1f);
        float m_way;

        public void Move() => Node.LocalPosition = new(m_way += Clock.Delta, 0, 0);

        public IEnumerator EachFrame()
        {
            while (true)
            {
                m_way *= 0.99f;
                yield return null;
            }
        }

        public IEnumerator EachTenth()
        {
            while (true)
            {
                m_way *= 0.9f;
                yield return s_tenth;
            }
        }

        protected override void Update() => Move();
    }
}
