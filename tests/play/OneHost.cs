using Xunit.Sdk;
using Xunit.v3;

// Only one host lives at a time.
[assembly: Parallelization(Mode = ParallelMode.None)]
