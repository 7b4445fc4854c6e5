// Early form.
namespace Nerith;

public interface ILeaderboardService : IService
{
    int GetEventLeaderboardRank();
}
