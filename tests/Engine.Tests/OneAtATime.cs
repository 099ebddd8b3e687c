using Xunit;

// The engine serves one run a process, and some tests use it without a host of their own.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
