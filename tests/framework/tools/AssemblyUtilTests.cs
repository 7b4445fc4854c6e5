/*
 * Checks that AssemblyUtil finds a type by short or full name if the filter lets its assembly
 * through, and otherwise gives null. The filter outlives the call that sets it, so ResetFilter has
 * to follow.
 */
using Vantor.Implementation;
using Vantor.Tools;

namespace Tests.Tools;

public class AssemblyUtilTests
{
    [Fact]
    public void Only_the_programs_own_classes_are_found()
    {
        Assert.Equal(typeof(PlotPointService), AssemblyUtil.GetTypeName(nameof(PlotPointService)));
        Assert.Equal(typeof(PlotPointService), AssemblyUtil.GetTypeFullName("Vantor.Implementation.PlotPointService"));
        Assert.Null(AssemblyUtil.GetTypeName("SceneObject"));
        Assert.Null(AssemblyUtil.GetTypeName("String"));

        // The comma ends the assembly's simple name, so a longer name that begins with the same
        // letters does not match.
        AssemblyUtil.SetFilter(name => name.StartsWith("engine,", StringComparison.Ordinal));
        Assert.Null(AssemblyUtil.GetTypeName(nameof(PlotPointService)));
        Assert.NotNull(AssemblyUtil.GetTypeName("SceneObject"));
        AssemblyUtil.ResetFilter();
        Assert.NotNull(AssemblyUtil.GetTypeName(nameof(PlotPointService)));
    }
}
