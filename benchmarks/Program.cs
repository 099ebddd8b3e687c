using Ardo.Benchmarks;
using Ardo.Tests;

if (args is ["random", .. var game])
    return RandomGames.Run(game, ("world", 500, Ardo.RandomWorld.Play));

// Runs all benchmarks, or those whose names contain one of the arguments. Use a release build.
int failed = 0;
foreach (Type type in typeof(Benchmark).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Benchmark))).OrderBy(type => type.Name))
{
    if (args.Length > 0 && !args.Any(word => type.Name.Contains(word, StringComparison.OrdinalIgnoreCase)))
        continue;
    Console.WriteLine(type.Name);
    Benchmark benchmark = (Benchmark)Activator.CreateInstance(type)!;
    benchmark.Run();
    failed += benchmark.Failed;
}
return failed == 0 ? 0 : 1;
