/*
 * Binds the generic entity panel to contents and their NerithContentView.
 */
namespace Nerith;

[Unused]
public class NerithContentPanel : NerithEntityPanel<IContent, NerithContentView>;
