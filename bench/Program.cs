// dotnet run -c Release --project bench -- [NAME…]: runs the named benchmarks, or all, and prints a line for each figure.
using Strivane.Bench;

var benchmarks = typeof(Benchmark).Assembly.GetTypes()
    .Where(type => type.IsSubclassOf(typeof(Benchmark)) && !type.IsAbstract)
    .Select(type => (Benchmark)Activator.CreateInstance(type)!)
    .OrderBy(benchmark => benchmark.Name)
    .ToArray();

var names = benchmarks.Select(benchmark => benchmark.Name).ToArray();
var unknown = args.Except(names).ToArray();
if (unknown.Length > 0)
{
    Console.Error.WriteLine($"No benchmark {string.Join(", ", unknown)}. There are: {string.Join(", ", names)}");
    return 1;
}
foreach (var benchmark in benchmarks.Where(benchmark => args.Length == 0 || args.Contains(benchmark.Name)))
    foreach (var (name, value, unit) in benchmark.Run())
        Console.WriteLine(double.IsNaN(value) ? $"{name} not measured" : FormattableString.Invariant($"{name} {value:0.###} {unit}"));
return 0;
