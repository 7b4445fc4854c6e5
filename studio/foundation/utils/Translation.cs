/*
 * Stores a new parameter value and then localises the text again, in that order so the refresh can
 * use it.
 */
using Engine.Controls;

namespace Bellhaven;

static partial class Utils
{
    public static class Translation
    {
        public static void SetLocalizeParameter(LocalisedText localize, TermParameters paramsManager, string parameterName, string newParameter)
        {
            paramsManager[parameterName] = newParameter;
            localize.Localise();
        }
    }
}
